/** What can be chosen in a tray of its own from the profile tray. */
export enum ProfileOptionsTray {
  Store = 'Store',
  Vehicle = 'Vehicle',
}
