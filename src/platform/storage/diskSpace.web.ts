import type * as phone from './diskSpace';

/** The simulated phone's disk space: a browser only reports the page's own quota. */
export const readDiskSpace: typeof phone.readDiskSpace = async () => ({ free: 64e9, total: 128e9 });
