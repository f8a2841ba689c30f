/** The phone's storage for apps and files, in bytes. */
export async function readDiskSpace(): Promise<{ free: number; total: number }> {
  const { Paths } = await import('expo-file-system');
  return { free: Paths.availableDiskSpace, total: Paths.totalDiskSpace };
}
