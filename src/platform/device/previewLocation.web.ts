import { showAlert } from '../system/alert';
import type { Position } from './geolocation';

const KEY = 'preview-location';
const REFUSED = 'refused';

/** Stores in two time zones, and a place without any. */
const places = {
  'Columbus, OH': '39.9702,-83.0068',
  'Denver, CO': '39.7452,-104.9823',
  'Fargo, ND': '46.8772,-96.7898',
};

// `?at=` is remembered until the tab closes: "latitude,longitude", "refused", or empty to be asked again.
const asked = new URLSearchParams(location.search).get('at');
if (asked !== null) sessionStorage.setItem(KEY, asked);

/** The position chosen for the preview's phone. Until one is, the browser's permission and position apply. */
export const previewLocation = {
  isRefused: () => sessionStorage.getItem(KEY) === REFUSED,

  getPosition(): Position | undefined {
    const [latitude = Number.NaN, longitude = Number.NaN] = (sessionStorage.getItem(KEY) ?? '')
      .split(',')
      .map(Number.parseFloat);
    if (Number.isNaN(latitude + longitude)) return undefined;
    return { coords: { latitude, longitude, accuracy: 10 }, timestamp: Date.now() };
  },

  /** Simulates the system's permission prompt. */
  ask: () =>
    new Promise<void>((resolve) => {
      const choice = (text: string, value: string) => ({
        text,
        onPress: () => {
          sessionStorage.setItem(KEY, value);
          resolve();
        },
      });
      // A browser prompts for its own permission on the first position request.
      const askBrowser = () =>
        navigator.geolocation.getCurrentPosition(
          () => resolve(),
          () => resolve(),
        );
      showAlert('Allow this app to use your location?', 'Choose a place for the phone.', [
        ...Object.entries(places).map(([name, at]) => choice(name, at)),
        { text: 'Where I am', onPress: askBrowser },
        { ...choice("Don't allow", REFUSED), style: 'destructive' },
      ]);
    }),
};
