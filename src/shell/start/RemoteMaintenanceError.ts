/** Ends start-up while the retailer has announced maintenance. */
export class RemoteMaintenanceError extends Error {}
