/** The trays of the home screen. */
export enum HomeTray {
  CameraScan = 'Camera Scan',
  Store = 'Store',
  Vehicle = 'Vehicle',
}
