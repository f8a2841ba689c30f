const {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withXcodeProject,
} = require('expo/config-plugins');
const { loadEnvironment } = require('./environments/load');

const {
  VERSION: version,
  BUILD_NUMBER: buildNumber,
  ASSOCIATED_ORV_WEBSITE_DOMAIN: domain,
  GOOGLE_API_KEY: mapsKey,
} = loadEnvironment();

if (!/^[1-9]\d*$/.test(buildNumber)) {
  throw new Error(`BUILD_NUMBER must be a positive whole number, not "${buildNumber}"`);
}

/** Android only lets an app see the other apps that its manifest declares in `queries`. */
const withOutsideApps = (config) =>
  withAndroidManifest(config, ({ modResults, ...rest }) => {
    const view = { action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }] };
    const intent = ['tel', 'sms', 'mailto', 'geo'].map((scheme) => ({
      ...view,
      data: [{ $: { 'android:scheme': scheme } }],
    }));
    modResults.manifest.queries = [...(modResults.manifest.queries ?? []), { intent }];
    return { modResults, ...rest };
  });

/**
 * Otherwise Android would restart the app's screens, and lose what the shopper was doing, when they change the phone's
 * text size or language. Neither affects the app: it has a text size of its own and speaks only English.
 */
const withChangedSettings = (config) =>
  withAndroidManifest(config, ({ modResults, ...rest }) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(modResults);
    activity.$['android:configChanges'] += '|fontScale|locale|layoutDirection';
    return { modResults, ...rest };
  });

/**
 * The app has no dark theme. In night mode, Android's default theme would put a dark window behind the dark
 * status icons.
 */
const withLightTheme = (config) =>
  withAndroidStyles(config, ({ modResults, ...rest }) => {
    const theme = modResults.resources.style.find(({ $ }) => $.name === 'AppTheme');
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar';
    // Some manufacturers force dark mode on light apps.
    const name = 'android:forceDarkAllowed';
    theme.item = [...(theme.item ?? []).filter(({ $ }) => $.name !== name), { $: { name }, _: 'false' }];
    return { modResults, ...rest };
  });

/** expo-screen-capture declares this permission for Android 13 only, and merging the manifests would keep that limit. */
const withPicturesAfterAndroid13 = (config) =>
  withAndroidManifest(config, ({ modResults, ...rest }) => {
    const name = 'android.permission.READ_MEDIA_IMAGES';
    const others = (modResults.manifest['uses-permission'] ?? []).filter(
      ({ $ }) => $['android:name'] !== name,
    );
    const unlimited = { $: { 'android:name': name, 'tools:remove': 'android:maxSdkVersion' } };
    modResults.manifest['uses-permission'] = [...others, unlimited];
    return { modResults, ...rest };
  });

/**
 * Gradle moves the debug information from the bytecode into a source map by itself. Xcode only does when the map has a
 * name, and otherwise ships more than a megabyte of it.
 */
const withIosSourceMap = (config) =>
  withXcodeProject(config, ({ modResults, ...rest }) => {
    modResults.addBuildProperty('SOURCEMAP_FILE', '"$(PROJECT_DIR)/main.jsbundle.map"', 'Release');
    return { modResults, ...rest };
  });

const shortcutIcons = Object.fromEntries(
  ['search', 'velmora', 'store'].map((name) => [name, `./assets/shortcuts/${name}.png`]),
);

module.exports = {
  name: 'ORVMobile',
  slug: 'orvmobile',
  scheme: 'app',
  version,
  orientation: 'portrait',
  platforms: ['ios', 'android', 'web'],
  icon: './assets/icon.png',
  ios: {
    bundleIdentifier: 'com.orv.mobile',
    buildNumber,
    supportsTablet: true,
    associatedDomains: [`applinks:${domain}`],
    infoPlist: { LSApplicationQueriesSchemes: ['tel', 'sms', 'mailto', 'maps'] },
  },
  android: {
    package: 'com.orv.mobile',
    versionCode: Number(buildNumber),
    adaptiveIcon: { foregroundImage: './assets/icon-foreground.png', backgroundColor: '#ffcc00' },
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        data: [{ scheme: 'https', host: domain }],
        category: ['BROWSABLE', 'DEFAULT'],
      },
    ],
    permissions: ['READ_MEDIA_IMAGES', 'READ_MEDIA_VIDEO'],
    blockedPermissions: ['android.permission.RECORD_AUDIO', 'android.permission.SYSTEM_ALERT_WINDOW'],
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/icon.png' },
  plugins: [
    withOutsideApps,
    withChangedSettings,
    withLightTheme,
    withPicturesAfterAndroid13,
    withIosSourceMap,
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 200, backgroundColor: '#ffcc00' }],
    'expo-font',
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-notifications',
    ['expo-quick-actions', { androidIcons: shortcutIcons, iosIcons: shortcutIcons }],
    [
      'expo-camera',
      { cameraPermission: 'Scan product barcodes, VINs and cards.', microphonePermission: false },
    ],
    [
      'expo-image-picker',
      { photosPermission: 'Add pictures and videos to your reviews.', microphonePermission: false },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: 'Find stores near you and the parts that they have.',
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        motionUsagePermission: false,
      },
    ],
    ['expo-tracking-transparency', { userTrackingPermission: 'Show you offers that suit you.' }],
    ['react-native-maps', { androidGoogleMapsApiKey: mapsKey, iosGoogleMapsApiKey: mapsKey }],
  ],
};
