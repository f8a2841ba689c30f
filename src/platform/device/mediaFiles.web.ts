/*
 * Handles picked files in the browser, where an address has to be fetched into a blob to learn its
 * size or to upload it. Thumbnails are drawn on a canvas and returned as data URLs.
 */
import type * as phone from './mediaFiles';

const readBlob = async (uri: string) => (await fetch(uri)).blob();

export const readFileSize: typeof phone.readFileSize = async (uri) => (await readBlob(uri)).size;

export const createVideoThumbnail: typeof phone.createVideoThumbnail = async (uri) => {
  const video = document.createElement('video');
  await new Promise((resolve, reject) => {
    // Only a finished seek guarantees a frame that can be drawn.
    video.onloadeddata = () => {
      // Assigning the time starts a seek, even to 0, and its end fires `onseeked`, which resolves
      // the promise.
      video.currentTime = 0;
    };
    video.onseeked = resolve;
    video.onerror = () => reject(new Error(video.error?.message || 'The video cannot be read'));
    video.preload = 'auto';
    video.src = uri;
  });
  const canvas = document.createElement('canvas');
  // A canvas measures 300 by 150 unless told otherwise, which would crop a larger frame.
  canvas.width = video.videoWidth;
  canvas.height = video.videoHeight;
  canvas.getContext('2d')?.drawImage(video, 0, 0);
  return canvas.toDataURL('image/jpeg');
};

/**
 * A browser's `FormData` needs the content itself, so the whole file is read into memory here.
 */
export const toFormPart: typeof phone.toFormPart = async ({ uri, name, type }) =>
  new File([await readBlob(uri)], name, { type });
