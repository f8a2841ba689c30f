export type PickerKind = 'photo' | 'video';

export interface PickedMedia {
  uri: string;
  name: string;
}

/** Lets the user pick one photo or video from the phone's library. Returns nothing if they cancel. */
export async function pickMedia(kind: PickerKind): Promise<PickedMedia | undefined> {
  const { launchImageLibraryAsync } = await import('expo-image-picker');
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: kind === 'photo' ? 'images' : 'videos',
    // Otherwise a video that is only in iCloud fails.
    shouldDownloadFromNetwork: true,
  });
  const asset = assets?.[0];
  if (!asset) return undefined;
  // iOS withholds the name when access to the library is limited.
  return { uri: asset.uri, name: asset.fileName || asset.uri.slice(asset.uri.lastIndexOf('/') + 1) };
}
