/** iOS reads printed text itself: see modules/printed-text. */
module.exports = {
  dependencies: { '@react-native-ml-kit/text-recognition': { platforms: { ios: null } } },
};
