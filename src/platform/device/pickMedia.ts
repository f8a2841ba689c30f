import { phoneOS } from './phone';

export type PickerKind = 'photo' | 'video';

export interface PickedMedia {
  uri: string;
  name: string;
}

/** Lets the user pick one photo or video from the phone's library. Returns nothing if they cancel. */
export async function pickMedia(kind: PickerKind): Promise<PickedMedia | undefined> {
  const { launchImageLibraryAsync, UIImagePickerPreferredAssetRepresentationMode: Format } = await import(
    'expo-image-picker'
  );
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: kind === 'photo' ? 'images' : 'videos',
    // Otherwise a video that is only in iCloud fails.
    shouldDownloadFromNetwork: true,
    // An iPhone leaves out the place where a photo was taken only when it compresses the photo, which it does only in
    // the compatible format. Android's own picker leaves it out.
    ...(kind === 'photo' &&
      phoneOS === 'ios' && { quality: 0.9, preferredAssetRepresentationMode: Format.Compatible }),
  });
  const asset = assets?.[0];
  if (!asset) return undefined;
  // iOS withholds the name when access to the library is limited.
  return { uri: asset.uri, name: asset.fileName || asset.uri.slice(asset.uri.lastIndexOf('/') + 1) };
}
