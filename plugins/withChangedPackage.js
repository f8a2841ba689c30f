const { readFileSync, writeFileSync } = require('node:fs');
const { dirname, join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');
const { replaceOnce } = require('./replaceOnce');

/** Changes a source file of an installed package, so run prebuild after an install. */
const withChangedPackage = (platform, name, path, text, replacement) => (config) =>
  withDangerousMod(config, [
    platform,
    (result) => {
      const file = join(dirname(require.resolve(`${name}/package.json`)), path);
      const source = readFileSync(file, 'utf8');
      const changed = replaceOnce(source, text, replacement);
      if (changed !== source) writeFileSync(file, changed);
      return result;
    },
  ]);

module.exports = { withChangedPackage };
