const { NativeModules } = require('react-native');

// The mocked driver ends animations without moving their values, so a view that fades in would stay hidden.
beforeEach(() => {
  NativeModules.NativeAnimatedModule.startAnimatingNode.mockImplementation((_, _node, { toValue }, onEnd) => {
    setTimeout(() => onEnd({ finished: true, value: toValue }), 16);
  });
});

// As on an iPhone, a modal that turns invisible reports its dismissal.
jest.mock('react-native/Libraries/Modal/Modal', () => ({
  __esModule: true,
  default: class Modal extends jest.requireActual('@react-native/jest-preset/jest/mocks/Modal').default {
    componentDidUpdate(before) {
      if (before.visible && !this.props.visible) this.props.onDismiss?.();
    }
  },
}));
