/** The types of the vehicle API that the app treats in a way of their own. */
export enum VehicleType {
  Car = '3',
  Motorcycle = '6',
}
