const { version } = require('./package.json');

module.exports = {
  name: 'ORVMobile',
  slug: 'orvmobile',
  scheme: 'app',
  version,
  orientation: 'portrait',
  platforms: ['ios', 'android', 'web'],
  icon: './assets/icon.png',
  ios: { bundleIdentifier: 'com.orv.mobile' },
  android: {
    package: 'com.orv.mobile',
    adaptiveIcon: { foregroundImage: './assets/icon-foreground.png', backgroundColor: '#ffcc00' },
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/icon.png' },
  plugins: [
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 200, backgroundColor: '#ffcc00' }],
    'expo-font',
  ],
};
