const { Component, createElement } = require('react');
const { View } = require('react-native');

// Plain views with the props and commands of the real ones. Tests spy on the prototypes.
class MapView extends Component {
  animateCamera() {}
  render() {
    return createElement(View, this.props);
  }
}

class Marker extends Component {
  redraw() {}
  render() {
    return createElement(View, this.props);
  }
}

module.exports = { __esModule: true, default: MapView, Marker };
