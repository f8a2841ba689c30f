const KEY = 'preview-os';

// `?os=` counts until the tab closes, as moving through the app changes the address.
const asked = new URLSearchParams(location.search).get('os');
if (asked) sessionStorage.setItem(KEY, asked);

export const phoneOS = sessionStorage.getItem(KEY) === 'ios' ? 'ios' : 'android';

export const androidLevel = phoneOS === 'android' ? 35 : Number.NaN;
