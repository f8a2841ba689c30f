/** The start-up ends with it while the retailer has announced maintenance. */
export class RemoteMaintenanceError extends Error {}
