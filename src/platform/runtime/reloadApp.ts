/** Restarts the app's JavaScript, like a development reload. */
export { reloadAppAsync as reloadApp } from 'expo';
