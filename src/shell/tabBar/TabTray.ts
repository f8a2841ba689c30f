/** The trays that a tab can open over the screen. */
export enum TabTray {
  Profile = 'Profile',
  Contact = 'Contact',
}
