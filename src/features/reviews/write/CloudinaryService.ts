import type { AddReviewFileData } from '@client/contract/catalog/review';
import { defer, map, type Observable, switchMap } from 'rxjs';
import { toFormPart } from '@/platform/device/mediaFiles';
import { postForm } from '@/platform/device/postForm';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { type MediaType, mediaKinds } from './mediaKinds';

type UploadResponse = { url: string; public_id: string; bytes: number; width: number; height: number };

/** The media host. Files go there directly; the commerce API gets only their descriptors. */
export const CloudinaryService = {
  /** `type` is the content type of the file's part. */
  uploadToCloudinary: (
    uri: string,
    name: string,
    mediaType: MediaType,
    type: string,
  ): Observable<AddReviewFileData> =>
    defer(() => toFormPart({ uri, name, type })).pipe(
      switchMap((file) => {
        const form = new FormData();
        form.append('upload_preset', buildConfig(mediaKinds[mediaType].presetKey) ?? '');
        form.append('file', file);
        return postForm(buildConfig('CLOUDINARY_FILE_UPLOAD_URL') ?? '', form);
      }),
      map(({ status, body }) => {
        if (status < 200 || status >= 300) throw new Error('Custom error');
        const { url, public_id, bytes, width, height }: UploadResponse = JSON.parse(body);
        return { url, publicId: public_id, size: bytes, width, height };
      }),
    ),
};
