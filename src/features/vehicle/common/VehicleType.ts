/** The API's vehicle type ids that the app treats specially. */
export enum VehicleType {
  Car = '3',
  Motorcycle = '6',
}
