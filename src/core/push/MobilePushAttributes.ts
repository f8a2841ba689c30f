/** What the marketing cloud is told of a user, to choose whom to write to. All values are texts. */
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
