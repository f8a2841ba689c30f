/** The user has signed in, but not all that is his could be loaded, so he was signed out again. */
export class SyncIdentityError extends Error {
  constructor() {
    super('Error while syncing user data');
  }
}
