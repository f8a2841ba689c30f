import type { PickedMedia } from './pickMedia';

/** The size of a picked file in bytes. */
export async function readFileSize(uri: string): Promise<number> {
  const { File } = await import('expo-file-system');
  return new File(uri).size;
}

/** Returns the address of a picture of the video's first frame. */
export async function createVideoThumbnail(uri: string): Promise<string> {
  const { getThumbnailAsync } = await import('expo-video-thumbnails');
  return (await getThumbnailAsync(uri, { time: 0 })).uri;
}

/** A file as a part of `FormData`. The phone streams it from its address. */
export const toFormPart = async (file: PickedMedia & { type: string }) => file as unknown as Blob;
