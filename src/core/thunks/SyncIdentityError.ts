/** The user signed in, but some of their data failed to load, so they were signed out again. */
export class SyncIdentityError extends Error {
  constructor() {
    super('Error while syncing user data');
  }
}
