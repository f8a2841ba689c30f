const KEY = 'preview-os';

// `?os=` is remembered until the tab closes, because navigating changes the URL.
const asked = new URLSearchParams(location.search).get('os');
if (asked) sessionStorage.setItem(KEY, asked);

export const phoneOS = sessionStorage.getItem(KEY) === 'ios' ? 'ios' : 'android';

export const androidLevel = phoneOS === 'android' ? 35 : Number.NaN;
