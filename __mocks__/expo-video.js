// A player that plays nothing. Tests find it as the `player` prop of the view with the test id "video", and
// use `emit` to simulate events from the native controls.
const { createElement, useMemo } = require('react');

class FakePlayer {
  status = 'readyToPlay';
  playing = false;
  currentTime = 0;
  listeners = new Set();

  constructor(source) {
    this.source = source;
  }

  addListener(name, listener) {
    const entry = { name, listener };
    this.listeners.add(entry);
    return { remove: () => this.listeners.delete(entry) };
  }

  emit(name, event) {
    for (const entry of [...this.listeners]) if (entry.name === name) entry.listener(event);
  }

  setPlaying(isPlaying) {
    if (this.playing === isPlaying) return;
    this.playing = isPlaying;
    this.emit('playingChange', { isPlaying });
  }

  play() {
    this.setPlaying(true);
  }

  pause() {
    this.setPlaying(false);
  }
}

module.exports = {
  useVideoPlayer: (source) => useMemo(() => new FakePlayer(source), [source]),
  VideoView: (props) => createElement('VideoView', props),
};
