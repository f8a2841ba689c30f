/** What the phones' projects leave out, although it is installed. */
module.exports = {
  dependencies: {
    // iOS reads printed text itself: see modules/printed-text.
    '@react-native-ml-kit/text-recognition': { platforms: { ios: null } },
    // Only the browser preview uses it.
    'react-native-gesture-handler': { platforms: { ios: null, android: null } },
  },
};
