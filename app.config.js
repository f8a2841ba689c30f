const { loadEnvironment } = require('./environments/load');
const androidPlugins = require('./plugins/android');
const iosPlugins = require('./plugins/ios');

const {
  VERSION: version,
  BUILD_NUMBER: buildNumber,
  ASSOCIATED_ORV_WEBSITE_DOMAIN: domain,
  GOOGLE_API_KEY: mapsKey,
} = loadEnvironment();

if (!/^[1-9]\d*$/.test(buildNumber)) {
  throw new Error(`BUILD_NUMBER must be a positive whole number, not "${buildNumber}"`);
}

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
    // Sizes are computed for the width at start, so an iPad should neither turn nor resize the app. From iOS 27 on it may
    // resize it all the same.
    requireFullScreen: true,
    associatedDomains: [`applinks:${domain}`],
    // The app only encrypts its connections, and with the system's own means.
    config: { usesNonExemptEncryption: false },
    infoPlist: {
      LSApplicationQueriesSchemes: ['tel', 'sms', 'mailto', 'maps'],
      'UISupportedInterfaceOrientations~ipad': [
        'UIInterfaceOrientationPortrait',
        'UIInterfaceOrientationPortraitUpsideDown',
      ],
    },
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
    blockedPermissions: [
      'android.permission.RECORD_AUDIO',
      'android.permission.SYSTEM_ALERT_WINDOW',
      // Google Play only accepts these from galleries and the like. The system's picker needs neither.
      'android.permission.READ_MEDIA_IMAGES',
      'android.permission.READ_MEDIA_VIDEO',
    ],
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/icon.png' },
  plugins: [
    ...androidPlugins,
    ...iosPlugins,
    // Apps built with Xcode 27 don't start without it. Expo 58 does it by itself.
    ['expo-build-properties', { ios: { enableSceneSupport: true } }],
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 200, backgroundColor: '#ffcc00' }],
    'expo-font',
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-notifications',
    ['expo-quick-actions', { androidIcons: shortcutIcons, iosIcons: shortcutIcons }],
    [
      'expo-camera',
      {
        cameraPermission:
          'The camera reads barcodes of products and gift cards, the VIN of your vehicle and the number of your payment card.',
        microphonePermission: false,
      },
    ],
    [
      'expo-image-picker',
      {
        photosPermission: 'The pictures and videos that you choose are added to your product reviews.',
        microphonePermission: false,
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission:
          'Your location is used to find stores near you, and to show the prices and parts that they have.',
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        // The app never asks for it, but the library contains the calls, and the App Store then wants a text.
        motionUsagePermission: 'The app does not use motion data.',
      },
    ],
    [
      'expo-tracking-transparency',
      {
        userTrackingPermission:
          'What you do in this app is used to show you offers that suit you, here and in other apps.',
      },
    ],
    ['react-native-maps', { androidGoogleMapsApiKey: mapsKey }],
  ],
};
