export enum UserType {
  GUEST = 'guest',
  REGISTERED = 'registered',
}
