/** What differs between a review's images and its video, by the `compositeType` of their fields. */
export const mediaKinds = {
  Image: {
    pickerKind: 'photo',
    permissionKind: 'images',
    presetKey: 'CLOUDINARY_IMAGE_PRESET',
    keyKind: 'image',
    noun: 'Image',
    uploadLabel: 'Upload Image',
    maxAttachmentsCount: 3,
  },
  NativeVideo: {
    pickerKind: 'video',
    permissionKind: 'videos',
    presetKey: 'CLOUDINARY_VIDEO_PRESET',
    keyKind: 'videourl',
    noun: 'Video',
    uploadLabel: 'Upload Video',
    maxAttachmentsCount: 1,
  },
} as const;

export type MediaType = keyof typeof mediaKinds;
