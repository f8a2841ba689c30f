import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { test } from 'node:test';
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
  READ_MEDIA_IMAGES: { usageText: 'NSPhotoLibraryUsageDescription', android: 'READ_MEDIA_IMAGES' },
  READ_MEDIA_VIDEO: { usageText: 'NSPhotoLibraryUsageDescription', android: 'READ_MEDIA_VIDEO' },
};

const skip = process.platform === 'win32' && 'Expo writes no iOS project on Windows';

test('expo prebuild writes both projects, with every permission declared and explained', {
  skip,
}, (context) => {
  const copy = mkdtempSync(join(tmpdir(), 'orvmobile-prebuild-'));
  context.after(() => rmSync(copy, { recursive: true }));
  for (const name of ['package.json', 'app.config.js', 'environments', 'assets']) {
    cpSync(name, join(copy, name), { recursive: true });
  }
  symlinkSync(resolve('node_modules'), join(copy, 'node_modules'));
  execFileSync(process.execPath, [toolPath('expo'), 'prebuild', '--no-install'], {
    cwd: copy,
    env: { ...process.env, ...expoEnvironment, CI: '1' },
    stdio: 'pipe',
  });
  const wanted = (kind: 'usageText' | 'android') =>
    Object.values(declarations).flatMap((entry) => entry[kind] ?? []);

  const plist = readFileSync(join(copy, 'ios/ORVMobile/Info.plist'), 'utf8');
  const texts = [...plist.matchAll(/<key>(\w+UsageDescription)<\/key>\s*<string>(.*)<\/string>/g)];
  assert.deepEqual(new Set(texts.map(([, key]) => key)), new Set(wanted('usageText')));
  // The libraries' own texts all begin "Allow $(PRODUCT_NAME) to", and give no reason.
  for (const [, key, text = ''] of texts) assert.match(text, /^[^$]{20,}$/, `${key} needs a text of our own`);

  const manifest = readFileSync(join(copy, 'android/app/src/main/AndroidManifest.xml'), 'utf8');
  const declared = [
    ...manifest.matchAll(/<uses-permission android:name="android\.permission\.(\w+)"(?![^>]*"remove")/g),
  ].map(([, name]) => name);
  assert.deepEqual(
    wanted('android').filter((name) => !declared.includes(name)),
    [],
  );
  assert.match(manifest, /name="\.MainActivity" [^>]*configChanges="[^"]*\|fontScale\|locale\|/);
  assert.match(manifest, /READ_MEDIA_IMAGES" tools:remove="android:maxSdkVersion"/);

  // Without it, the iOS bytecode would be larger than `npm run build:native` reports.
  const project = readFileSync(join(copy, 'ios/ORVMobile.xcodeproj/project.pbxproj'), 'utf8');
  assert.match(project, /SOURCEMAP_FILE = "[^"]+";[^}]*};\s*name = Release;/);
});
