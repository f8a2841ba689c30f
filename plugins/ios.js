const { readFileSync, writeFileSync } = require('node:fs');
const { dirname, join } = require('node:path');
const { withDangerousMod, withXcodeProject } = require('expo/config-plugins');
const { replaceOnce } = require('./replaceOnce');

/**
 * Gradle moves the debug information from the bytecode into a source map by itself. Xcode only does when the map has a
 * name, and otherwise ships more than a megabyte of it.
 */
const withSourceMap = (config) =>
  withXcodeProject(config, ({ modResults, ...rest }) => {
    modResults.addBuildProperty('SOURCEMAP_FILE', '"$(PROJECT_DIR)/main.jsbundle.map"', 'Release');
    return { modResults, ...rest };
  });

const announceShortcut =
  '    NotificationCenter.default.post(name: Notification.Name(onQuickAction), object: shortcutItem)\n';

/**
 * To an app with scenes, iOS also hands the shortcut that starts it through `performActionFor`. expo-quick-actions only
 * announces it there, before any JavaScript listens. This changes the installed package, so run prebuild after an
 * install. It can go with the first version after 6.0.2 that keeps this shortcut as `initial`.
 */
const withShortcutAtStart = (config) =>
  withDangerousMod(config, [
    'ios',
    (result) => {
      const packageFolder = dirname(require.resolve('expo-quick-actions/package.json'));
      const file = join(packageFolder, 'ios/AppDelegate.swift');
      const source = readFileSync(file, 'utf8');
      const changed = replaceOnce(
        source,
        announceShortcut,
        `    initialAction = shortcutItem\n${announceShortcut}`,
      );
      if (changed !== source) writeFileSync(file, changed);
      return result;
    },
  ]);

module.exports = [withSourceMap, withShortcutAtStart];
