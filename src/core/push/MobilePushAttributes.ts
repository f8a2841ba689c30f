/** The user attributes that the marketing cloud targets messages by. All values are strings. */
export enum MobilePushAttributes {
  City = 'City',
  DeviceTimeZone = 'DeviceTimeZone',
  /** "True" or "False". */
  IsPushEnabled = 'IsPushEnabled',
  /** "MM/DD/YYYY", in the phone's time zone. */
  LastCheckoutCompletion = 'LastCheckoutCompletion',
  LastName = 'LastName',
  VelmoraLoyaltyNumber = 'VelmoraLoyaltyNumber',
  State = 'State',
  UserId = 'UserId',
  ZipCode = 'ZipCode',
}
