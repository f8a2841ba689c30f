/** The trays of the home screen. */
export enum HomeTray {
  CameraScan = 'Camera Scan',
  Store = 'Store',
  Vehicle = 'Vehicle',
}

/** The steps of the cart's delivery tray. */
export enum DeliveryTrayState {
  ChangeDelivery = 'Change Delivery',
  ChangeStore = 'Change Store',
}
