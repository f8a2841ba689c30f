import type * as phone from './diskSpace';

/** That of the phone which the preview plays: a browser tells its page's own share only. */
export const readDiskSpace: typeof phone.readDiskSpace = async () => ({ free: 64e9, total: 128e9 });
