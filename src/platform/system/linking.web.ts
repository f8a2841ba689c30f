import { showAlert } from './alert';
import type { linking as phoneLinking } from './linking';

/** The sandbox simulates every website, and serves the pages under the preview's own origin. */
function toPreviewUrl(url: string): string {
  const { protocol, host, pathname, search, hash } = new URL(url);
  return protocol.startsWith('http') ? `/__sandbox/${host}${pathname}${search}${hash}` : url;
}

export const linking: typeof phoneLinking = {
  /** The preview starts with a link when its address has one: `?link=/p/some-pads/1-P`. */
  getInitialUrl: async () => new URLSearchParams(location.search).get('link'),
  addUrlListener: () => () => {},
  canOpen: async (url) => URL.canParse(url),
  open: async (url) => window.open(toPreviewUrl(url), '_blank', 'noopener'),
  openInBrowser: (url) => linking.open(url),
  openSettings: async () => showAlert('Settings', "A phone now shows this app's page in its settings."),
};
