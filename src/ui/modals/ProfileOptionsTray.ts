/** The trays that open from the profile tray. */
export enum ProfileOptionsTray {
  Store = 'Store',
  Vehicle = 'Vehicle',
}
