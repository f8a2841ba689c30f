/*
 * Has Expo generate the iOS and Android projects in a temporary copy of the app, then checks the
 * result by matching text in the files. The `before` hook fills that copy, and every test depends
 * on it. Some tests read generated files, some read library sources through the linked
 * `node_modules`, and others ask autolinking which native code each platform would get. Most
 * patterns depend on exact spacing and order, so a harmless reformatting by Expo or a library can
 * also fail them.
 */
import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { after, before, test } from 'node:test';
import type { NativePermission } from '@/platform/device/permissions';
import { expoEnvironment } from '../../scripts/lib/exportApp.mjs';
import { toolPath } from '../../scripts/lib/project.mjs';

/** What the projects must declare for each permission that the app can ask for. */
const declarations: Record<NativePermission, { usageText?: string; android?: string }> = {
  CAMERA: { usageText: 'NSCameraUsageDescription', android: 'CAMERA' },
  LOCATION_WHEN_IN_USE: { usageText: 'NSLocationWhenInUseUsageDescription' },
  ACCESS_FINE_LOCATION: { android: 'ACCESS_FINE_LOCATION' },
  APP_TRACKING_TRANSPARENCY: { usageText: 'NSUserTrackingUsageDescription' },
  // iOS has no text for it, and the library's own manifest declares it.
  NOTIFICATIONS: {},
  WRITE_EXTERNAL_STORAGE: { android: 'WRITE_EXTERNAL_STORAGE' },
};

/** The App Store also wants a text for what a library could ask for. */
const unusedUsageTexts = ['NSMotionUsageDescription', 'NSPhotoLibraryUsageDescription'];

/**
 * Is `false` except on Windows, where the text becomes the reason that the test runner prints.
 */
const skip = process.platform === 'win32' && 'Expo writes no iOS project on Windows';

/** A copy of the project, in which Expo writes the native ones. */
const copy = mkdtempSync(join(tmpdir(), 'orvmobile-prebuild-'));
// The folder is made on loading, even when all tests are skipped, so its removal doesn't depend on
// `skip`. Removing it deletes the link to `node_modules`, not the folder that the link points to.
after(() => rmSync(copy, { recursive: true }));

const read = (file: string) => readFileSync(join(copy, file), 'utf8');
/**
 * Returns what the command prints, and throws if it exits with an error, so a failed prebuild
 * fails the tests instead of leaving them half a project. Later entries of `env` win:
 * `expoEnvironment` overrides the shell's variables.
 */
const run = (...args: string[]) =>
  execFileSync(process.execPath, args, {
    cwd: copy,
    env: { ...process.env, ...expoEnvironment, CI: '1' },
    encoding: 'utf8',
  });

// A skipped test doesn't stop this hook from running, hence its own check of `skip`.
before(() => {
  if (skip) return;
  const sources = ['package.json', 'app.config.js', 'react-native.config.js'];
  // The names are relative to the working directory, so the tests have to be started from the
  // project's root.
  for (const name of [...sources, 'plugins', 'modules', 'environments', 'assets']) {
    cpSync(name, join(copy, name), { recursive: true });
  }
  // The target has to be absolute: a relative one would be looked up from the copy and lead back
  // to the link itself.
  symlinkSync(resolve('node_modules'), join(copy, 'node_modules'));
  // The second run finds what the first has changed.
  for (const _ of [1, 2]) run(toolPath('expo'), 'prebuild', '--no-install');
});

/**
 * Entries without this kind add nothing. For `usageText` that leaves the camera, location and
 * tracking keys; for `android`, three permission names.
 */
const wanted = (kind: 'usageText' | 'android') =>
  Object.values(declarations).flatMap((entry) => entry[kind] ?? []);

test('the iOS project explains each permission, and suits the App Store', { skip }, () => {
  const plist = read('ios/ORVMobile/Info.plist');
  const texts = [...plist.matchAll(/<key>(\w+UsageDescription)<\/key>\s*<string>(.*)<\/string>/g)];
  // Sets ignore the order but not extras: the three wanted keys and the two unused ones must be
  // there, and a sixth that a library brings along fails too.
  assert.deepEqual(
    new Set(texts.map(([, key]) => key)),
    new Set([...wanted('usageText'), ...unusedUsageTexts]),
  );
  // The libraries' own texts all begin "Allow $(PRODUCT_NAME) to", and give no reason.
  for (const [, key, text = ''] of texts) assert.match(text, /^[^$]{20,}$/, `${key} needs a text of our own`);
  assert.match(plist, /<key>ITSAppUsesNonExemptEncryption<\/key>\s*<false\/>/);

  // An iPad neither turns nor resizes the app.
  assert.match(plist, /<key>UIRequiresFullScreen<\/key>\s*<true\/>/);
  assert.doesNotMatch(plist, /OrientationLandscape/);

  // Built with Xcode 27, an app without scenes ends at once.
  assert.match(plist, /<key>UISceneDelegateClassName<\/key>\s*<string>EXExpoAppSceneDelegate</);
  assert.match(read('ios/ORVMobile/AppDelegate.swift'), /ExpoAppDelegate, ExpoReactNativeFactoryProvider/);

  // Without it, the iOS bytecode would be larger than `npm run build:native` reports.
  const xcodeProject = read('ios/ORVMobile.xcodeproj/project.pbxproj');
  // Since `[^}]*` can't pass a closing brace, the setting must be in the same block that ends with
  // the name Release. Having it in the Debug block alone isn't enough.
  assert.match(xcodeProject, /SOURCEMAP_FILE = "[^"]+";[^}]*};\s*name = Release;/);
});

test('the Android project declares each permission, and none that Google Play refuses', { skip }, () => {
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  const permissions = [
    ...manifest.matchAll(/<uses-permission android:name="android\.permission\.(\w+)"([^>]*)>/g),
  ];
  // The marker tells Android's manifest merger to drop the permission, even if a library declares
  // it. Such an entry therefore counts as removed below, not as declared.
  const isRemoved = ([, , rest]: RegExpMatchArray) => rest?.includes('tools:node="remove"');
  const declared = permissions.filter((entry) => !isRemoved(entry)).map(([, name]) => name);
  // Lists just the missing names, so permissions beyond the wanted ones are accepted here.
  assert.deepEqual(
    wanted('android').filter((name) => !declared.includes(name)),
    [],
  );
  // Libraries declare them in manifests of their own, so it isn't enough that this one doesn't.
  const removed = permissions.filter(isRemoved).map(([, name]) => name);
  for (const name of ['READ_MEDIA_IMAGES', 'READ_MEDIA_VIDEO', 'RECORD_AUDIO']) {
    assert.ok(removed.includes(name), `${name} must be removed`);
  }
  // Otherwise it would hide the app from phones whose camera doesn't focus.
  for (const feature of ['camera', 'camera.autofocus']) {
    const declaration = `<uses-feature android:name="android.hardware.${feature}" android:required="false"/>`;
    // Splitting at a text gives one piece more than it has occurrences. Exactly one is wanted, so
    // a second prebuild that adds the line again fails as well.
    assert.equal(manifest.split(declaration).length - 1, 1, declaration);
  }
});

test('Android keeps the app as it is when the phone changes', { skip }, () => {
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  assert.match(
    manifest,
    /name="\.MainActivity" [^>]*configChanges="[^"]*\|fontScale\|fontWeightAdjustment\|locale\|/,
  );
  assert.match(manifest, /PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY" android:value="true"/);
  const styles = read('android/app/src/main/res/values/styles.xml');
  assert.match(styles, /<item name="android:windowBackground">@android:color\/white</);

  const activity = read('android/app/src/main/java/com/orv/mobile/MainActivity.kt');
  // The second text spans two lines to fix their order: the intent is replaced before
  // `super.onCreate`, which gets `null` in place of the saved state.
  for (const code of [
    'import android.content.Intent\n',
    'setIntent(Intent(Intent.ACTION_MAIN))\n    super.onCreate(null)\n',
    'if (moveTaskToBack(true)) return\n',
    'override fun onNewIntent(intent: Intent)',
    'override fun registerScreenCaptureCallback(',
  ]) {
    assert.equal(activity.split(code).length - 1, 1, `MainActivity must have this once: ${code}`);
  }
});

test('shortcuts on the icon also work when they start an iPhone', { skip }, () => {
  const delegate = read('node_modules/expo-quick-actions/ios/AppDelegate.swift');
  // Without a match, `match` gives null and the count is undefined, which fails just as a wrong
  // number does.
  assert.equal(delegate.match(/\n {4}initialAction = shortcutItem\n/g)?.length, 1);
});

test('iPhones with iOS 27 take a photo for a review, and show the controls of a video', { skip }, () => {
  const picker = read('node_modules/expo-image-picker/ios/MediaHandler.swift');
  assert.doesNotMatch(picker, /if itemProvider\.canLoadObject\(ofClass: PHLivePhoto/);
  const video = read('node_modules/expo-video/ios/VideoView.swift');
  const transition =
    /beginAppearanceTransition\(self\.window .*\n *playerViewController\.endAppearanceTransition\(\)\n/g;
  // The pattern wants the end of the transition on the line right after its beginning, and this
  // pair just once.
  assert.equal(video.match(transition)?.length, 1);
});

test('a damaged keychain does not keep an Android phone from starting the app', { skip }, () => {
  const folder = 'node_modules/react-native-keychain/android/src/main/java/com/oblador/keychain';
  const storage = read(`${folder}/DataStorePrefsStorage.kt`);
  // DataStore calls this handler when it can't parse its file; without one, reading throws. The
  // pattern expects it as the second argument, on a line of its own.
  assert.equal(storage.match(/preferencesDataStore\(\n.*\n {4}corruptionHandler = /g)?.length, 1);
});

/**
 * With `--eval`, Node puts the first extra argument where a script's path would be. The tool's
 * name fills that place, so that `command` follows where a command line tool looks for it.
 */
const link = (command: string, platform: string) =>
  run(
    '--eval',
    "require('expo/bin/autolinking')",
    'expo-modules-autolinking',
    command,
    '--json',
    '--platform',
    platform,
  );

test('libraries that the App Store wants a privacy manifest of bring it', { skip }, () => {
  // Expo's precompiled frameworks lack them: for reading the disk space, for SDWebImage, which expo-image uses, and for films.
  const { configuration } = JSON.parse(link('resolve', 'ios'));
  // The list must match exactly, so another library built from source also fails until it is added
  // here.
  assert.deepEqual(configuration?.buildFromSource, ['expo-file-system', 'expo-image', 'expo-video']);
});

test('each system reads printed text with its own library', { skip }, () => {
  const libraries = (platform: string) => ({
    own: link('resolve', platform).includes('PrintedTextModule'),
    mlKit: link('react-native-config', platform).includes('@react-native-ml-kit/text-recognition'),
  });
  // Both halves matter: each platform must have its own library and must not have the other's.
  assert.deepEqual(libraries('ios'), { own: true, mlKit: false });
  assert.deepEqual(libraries('android'), { own: false, mlKit: true });
  const gradle = read('android/app/build.gradle');
  assert.equal(gradle.match(/exclude group: 'com\.google\.mlkit'/g)?.length, 4);
});

test("the browser's library for gestures stays out of both apps", { skip }, () => {
  for (const platform of ['ios', 'android']) {
    assert.doesNotMatch(link('react-native-config', platform), /react-native-gesture-handler/);
  }
});
