import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { PlainError } from './errors.mjs';
import { runNode } from './processes.mjs';
import { root } from './project.mjs';

const isRoot = process.getuid?.() === 0;

const installedBrowsers = {
  darwin: [
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    '/Applications/Chromium.app/Contents/MacOS/Chromium',
  ],
  win32: ['PROGRAMFILES', 'PROGRAMFILES(X86)', 'LOCALAPPDATA'].map((folder) =>
    join(process.env[folder] ?? '', 'Google/Chrome/Application/chrome.exe'),
  ),
  linux: ['/usr/bin/google-chrome', '/usr/bin/chromium', '/usr/bin/chromium-browser', '/snap/bin/chromium'],
};

/**
 * Returns Playwright's launch options for the browser at CHROME_PATH, else the packaged one, or, where that
 * can't run, an installed Chrome or Chromium.
 */
export async function browserOptions() {
  const { CHROME_PATH } = process.env;
  const chromiumSandbox = !isRoot; // as root, Chromium only starts without its sandbox
  if (!CHROME_PATH && runsPackagedBrowser()) {
    const folder = await unpackBrowser();
    const libraries = { LD_LIBRARY_PATH: join(folder, 'al2023/lib'), FONTCONFIG_PATH: join(folder, 'fonts') };
    return {
      executablePath: join(folder, 'chromium'),
      chromiumSandbox,
      env: { ...process.env, ...libraries },
    };
  }
  const executablePath = CHROME_PATH || installedBrowsers[process.platform]?.find((path) => existsSync(path));
  if (executablePath) return { executablePath, chromiumSandbox };
  throw new PlainError('No browser found: install Chrome or Chromium, or name one in CHROME_PATH.');
}

/** The packaged browser is built for x64 Linux. Ubuntu lets only installed browsers sandbox their pages. */
function runsPackagedBrowser() {
  const restriction = '/proc/sys/kernel/apparmor_restrict_unprivileged_userns';
  const mayRunSandbox =
    isRoot || !existsSync(restriction) || readFileSync(restriction, 'utf8').trim() === '0';
  return process.platform === 'linux' && process.arch === 'x64' && mayRunSandbox;
}

/** Unpacks the packaged browser with the system libraries and the typeface that it needs. */
async function unpackBrowser() {
  const modules = join(root, 'node_modules');
  const { version } = JSON.parse(readFileSync(join(modules, '@sparticuz/chromium/package.json'), 'utf8'));
  const folder = join(modules, '.cache', `chromium-${version}`);
  if (existsSync(folder)) return folder;

  // Renamed when complete, so that neither an interruption nor a second process can spoil it.
  const fresh = `${folder}-${process.pid}`;
  mkdirSync(fresh, { recursive: true });
  const { code, all } = await runNode([fileURLToPath(new URL('./unpackChromium.mjs', import.meta.url))], {
    TMPDIR: fresh,
    AWS_LAMBDA_JS_RUNTIME: 'nodejs20.x', // makes the package unpack its system libraries too
  });
  if (code !== 0) throw new PlainError(`The browser could not be unpacked:\n${all}`);
  writeFileSync(join(fresh, 'fonts/fonts.conf'), fontSettings);
  if (existsSync(folder)) rmSync(fresh, { recursive: true });
  else renameSync(fresh, folder);
  return folder;
}

// The browser's own typeface only: pages look the same on every machine.
const fontSettings = `<?xml version="1.0"?>
<!DOCTYPE fontconfig SYSTEM "fonts.dtd">
<fontconfig>
  <dir prefix="relative">fonts</dir>
  <cachedir prefix="xdg">fontconfig</cachedir>
</fontconfig>
`;
