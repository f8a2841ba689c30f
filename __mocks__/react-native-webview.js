// A host element that keeps its props, so that tests can read them and fire its events.
module.exports = { WebView: 'WebView' };
