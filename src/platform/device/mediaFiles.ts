import type { PickedMedia } from './pickMedia';

/** The size in bytes and the path of a picked file. The picker has copied it to the app's cache. */
export async function readFileDetails({ uri }: PickedMedia): Promise<{ size: number; path: string }> {
  const { File } = await import('expo-file-system');
  return { size: new File(uri).size, path: uri };
}

/** Returns the address of a picture of the video's first frame. */
export async function createVideoThumbnail(uri: string): Promise<string> {
  const { getThumbnailAsync } = await import('expo-video-thumbnails');
  return (await getThumbnailAsync(uri, { time: 0 })).uri;
}

/** A file as a part of `FormData`. The phone streams it from its address. */
export const toFormPart = async (file: PickedMedia & { type: string }) => file as unknown as Blob;
