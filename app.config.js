const { withAndroidManifest, withAndroidStyles } = require('expo/config-plugins');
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

/** Android tells an app only of those other apps that its manifest asks for. */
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

/** The app has no dark look. Android's default theme would put a dark window behind the dark status icons at night. */
const withLightTheme = (config) =>
  withAndroidStyles(config, ({ modResults, ...rest }) => {
    const theme = modResults.resources.style.find(({ $ }) => $.name === 'AppTheme');
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar';
    // Some makers darken light apps on their own.
    const name = 'android:forceDarkAllowed';
    theme.item = [...(theme.item ?? []).filter(({ $ }) => $.name !== name), { $: { name }, _: 'false' }];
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
    withLightTheme,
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
