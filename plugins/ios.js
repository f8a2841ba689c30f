const { withXcodeProject } = require('expo/config-plugins');
const { withChangedPackage } = require('./withChangedPackage');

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
 * announces it there, before any JavaScript listens. This can go with the first version after 6.0.2 that keeps this
 * shortcut as `initial`.
 */
const withShortcutAtStart = withChangedPackage(
  'ios',
  'expo-quick-actions',
  'ios/AppDelegate.swift',
  announceShortcut,
  `    initialAction = shortcutItem\n${announceShortcut}`,
);

const isLive = 'itemProvider.canLoadObject(ofClass: PHLivePhoto.self)';
const wantsLive = 'options.mediaTypes.contains(.livePhotos)';

/**
 * On iOS 27.1, asking whether a chosen photo is a live one ends the app. The app never wants live photos, so in this order
 * nobody asks. This can go with Expo 58.
 */
const withPhotoChoice = withChangedPackage(
  'ios',
  'expo-image-picker',
  'ios/MediaHandler.swift',
  `${isLive} && ${wantsLive}`,
  `${wantsLive} && ${isLive}`,
);

const beginTransition =
  '    playerViewController.beginAppearanceTransition(self.window != nil, animated: true)\n';

/** On iOS 27, a video whose screen slides in has no controls until this transition ends. This can go with Expo 58. */
const withVideoControls = withChangedPackage(
  'ios',
  'expo-video',
  'ios/VideoView.swift',
  beginTransition,
  `${beginTransition}    playerViewController.endAppearanceTransition()\n`,
);

module.exports = [withSourceMap, withShortcutAtStart, withPhotoChoice, withVideoControls];
