/** Starts the app's code anew, as a developer's reload does. */
export { reloadAppAsync as reloadApp } from 'expo';
