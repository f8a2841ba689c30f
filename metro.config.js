const { writeFileSync } = require('node:fs');
const http = require('node:http');
const { join, relative } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { loadEnvironment } = require('./environments/load');

const environment = loadEnvironment();
// Xcode and Gradle bundle their release builds with "export:embed". "expo run" does it for them, before it calls them.
const isPhoneBuild =
  ['export:embed', 'run:ios', 'run:android'].includes(process.argv[2]) && !process.argv.includes('web');
if (isPhoneBuild && process.env.NODE_ENV === 'production' && environment.BUILD === 'sandbox') {
  throw new Error(
    'A release build has no way to the sandbox. Set ORV_ENVIRONMENT=release and its variables where this build finds them: an Xcode or Android Studio opened from the desktop does not know those of your shell.',
  );
}
// One variable carries all build values into the bundle. It must be part of Metro's cache key, or a build
// keeps stale values.
process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify(environment);

const config = getDefaultConfig(__dirname);
config.cacheVersion = `${config.cacheVersion ?? ''}${process.env.EXPO_PUBLIC_BUILD_CONFIG}`;

// Evaluates a module on first use rather than on import: most can wait until after the first screen.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = async (...args) => {
  const { transform, ...options } = await getTransformOptions(...args);
  return { ...options, transform: { ...transform, inlineRequires: true } };
};

// See these files for why.
const smallRamda = { type: 'sourceFile', filePath: `${__dirname}/src/platform/runtime/ramda.js` };
const screensInBrowser = { type: 'sourceFile', filePath: `${__dirname}/src/platform/runtime/screens.web.ts` };
// A development build on a phone has no service worker. It reaches the sandbox through these stand-ins for the app's imports.
const sandboxRouting = new Map([
  ['./src/shell/start/main', 'main.ts'],
  ['expo-image', 'image.tsx'],
  ['expo-video', 'video.ts'],
  ['react-native-webview', 'webView.tsx'],
]);
const isRoutedToSandbox = ({ dev, originModulePath }, name, platform) =>
  dev &&
  platform !== 'web' &&
  environment.BUILD === 'sandbox' &&
  sandboxRouting.has(name) &&
  /^(src[\\/]|index\.ts$)/.test(relative(__dirname, originModulePath));
// axios evaluates all its adapters at start, but uses XMLHttpRequest on phones and in the browser.
const isAxiosFetchAdapter = ({ originModulePath }, name) =>
  name === './fetch.js' && /node_modules[\\/]axios[\\/]/.test(originModulePath);
// By default rxjs comes as ES5, where helper functions imitate classes, spreads and loops.
const modernRxjs = { type: 'sourceFile', filePath: `${__dirname}/node_modules/rxjs/dist/esm/index.js` };
config.resolver.resolveRequest = (context, name, platform) => {
  if (isRoutedToSandbox(context, name, platform)) {
    return { type: 'sourceFile', filePath: join(__dirname, 'sandbox/phone', sandboxRouting.get(name)) };
  }
  if (platform === 'web' && name === 'react-native-screens') return screensInBrowser;
  if (isAxiosFetchAdapter(context, name)) return { type: 'empty' };
  if (name === 'rxjs') return modernRxjs;
  if (name === 'ramda') return smallRamda;
  return context.resolveRequest(context, name, platform);
};

// A build knows its modules only by number. With this list, e2e/startupBudget.test.ts can name them.
if (process.env.MODULE_LIST) {
  const files = {};
  const { createModuleIdFactory } = config.serializer;
  config.serializer.createModuleIdFactory = () => {
    const getId = createModuleIdFactory();
    return (file, ...rest) => {
      const id = getId(file, ...rest);
      if (file) files[id] ??= relative(__dirname, file).replaceAll('\\', '/');
      return id;
    };
  };
  process.on('exit', (code) => {
    if (code === 0 && Object.keys(files).length)
      writeFileSync(process.env.MODULE_LIST, JSON.stringify(files));
  });
}

// The browser preview and development builds reach the sandbox through this server.
const { enhanceMiddleware } = config.server;
config.server.enhanceMiddleware = (metro, server) => {
  const next = enhanceMiddleware ? enhanceMiddleware(metro, server) : metro;
  return (request, response, done) =>
    request.url.startsWith('/__sandbox/') ? passToSandbox(request, response) : next(request, response, done);
};

function passToSandbox(request, response) {
  const { method, url: path, headers } = request;
  const port = process.env.SANDBOX_PORT || 4000;
  const forwarded = http.request({ host: '127.0.0.1', port, path, method, headers }, (upstream) => {
    response.writeHead(upstream.statusCode, upstream.headers);
    upstream.pipe(response);
    upstream.on('error', () => response.destroy());
  });
  // When the sandbox cuts a connection, the page's connection is cut too.
  forwarded.on('error', () => response.destroy());
  response.on('close', () => forwarded.destroy());
  request.pipe(forwarded);
}

module.exports = config;
