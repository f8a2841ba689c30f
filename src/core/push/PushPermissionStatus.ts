/** Whether the system lets the app show notifications. */
export enum PushPermissionStatus {
  Granted = 'granted',
  /** Only the phone's settings can change it. */
  NotAllowed = 'blocked',
  /** Not decided yet, as far as the app can tell. */
  Unknown = 'denied',
}
