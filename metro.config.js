const { writeFileSync } = require('node:fs');
const http = require('node:http');
const { relative } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { loadEnvironment } = require('./environments/load');

// One variable carries all build values into the bundle; Metro's cache must know it, or a build keeps old values.
process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify(loadEnvironment());

const config = getDefaultConfig(__dirname);
config.cacheVersion = `${config.cacheVersion ?? ''}${process.env.EXPO_PUBLIC_BUILD_CONFIG}`;

// A module is evaluated when it is first used, and not already when a file that imports it is: most can wait until after
// the first screen.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = async (...args) => {
  const { transform, ...options } = await getTransformOptions(...args);
  return { ...options, transform: { ...transform, inlineRequires: true } };
};

// See the file for why.
const screensInBrowser = { type: 'sourceFile', filePath: `${__dirname}/src/platform/runtime/screens.web.ts` };
// Over half of zod is its messages in other languages. It imports the English ones directly.
const isZodLocales = ({ originModulePath }, name) =>
  name === '../locales/index.js' && /node_modules[\\/]zod[\\/]/.test(originModulePath);
config.resolver.resolveRequest = (context, name, platform) => {
  if (platform === 'web' && name === 'react-native-screens') return screensInBrowser;
  if (isZodLocales(context, name)) return { type: 'empty' };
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

// The browser preview reaches the sandbox on the page's own origin.
const { enhanceMiddleware } = config.server;
config.server.enhanceMiddleware = (metro, server) => {
  const next = enhanceMiddleware ? enhanceMiddleware(metro, server) : metro;
  return (request, response, done) =>
    request.url.startsWith('/__sandbox/') ? passToSandbox(request, response) : next(request, response, done);
};

function passToSandbox(request, response) {
  const { method, url: path, headers } = request;
  const port = process.env.SANDBOX_PORT || 4000;
  const forwarded = http.request({ host: '127.0.0.1', port, path, method, headers }, (answer) => {
    response.writeHead(answer.statusCode, answer.headers);
    answer.pipe(response);
    answer.on('error', () => response.destroy());
  });
  // A connection that the sandbox cuts off is cut off for the page too.
  forwarded.on('error', () => response.destroy());
  response.on('close', () => forwarded.destroy());
  request.pipe(forwarded);
}

module.exports = config;
