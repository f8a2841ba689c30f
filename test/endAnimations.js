const { NativeModules } = require('react-native');

// The mocked driver ends each animation but leaves the value where it was, so what has faded in would still be hidden.
beforeEach(() => {
  NativeModules.NativeAnimatedModule.startAnimatingNode.mockImplementation((_, _node, { toValue }, onEnd) => {
    setTimeout(() => onEnd({ finished: true, value: toValue }), 16);
  });
});
