/** The fewest coupon codes that a combine request may carry. */
export const MIN_NUMBER_OF_COUPONS_TO_COMBINE = 2;

/** The loyalty tiers, lowest first. */
export enum VelmoraTierName {
  CLUB = 'Club',
  VIP = 'VIP',
  ELITE = 'Elite',
}

export enum VelmoraCommunicationPreference {
  EMAIL = 'Email',
  TEXT = 'Text',
  EMAIL_AND_TEXT = 'EmailAndText',
}

export enum VelmoraCouponStatus {
  ACTIVE = 'ACTIVE',
  EXPIRED = 'EXPIRED',
  REDEEMED = 'REDEEMED',
}

export enum VelmoraFlowType {
  /** Attaches an existing loyalty account to the user's web-store profile. */
  LINK = 'merge',
  /** Creates a new loyalty account. */
  JOIN = 'join',
}

/** How a verification code reaches the user. */
export enum VelmoraTransferMethod {
  MESSAGE = 'message',
  PHONE = 'phone',
}

export enum VelmoraPhoneType {
  MOBILE = 'Mobile',
  LANDLINE = 'Landline',
}

export enum InStoreTransactionLabel {
  Cancelled = 'cancelled',
  Pending = 'pending',
  Posted = 'posted',
  Updated = 'updated',
}
