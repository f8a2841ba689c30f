export { ContactTray } from './ContactTray';
export { ProfileTray } from './ProfileTray';
