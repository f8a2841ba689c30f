import { PermissionService } from '@/core/device/PermissionService';
import { ToastService } from '@/core/toasts/ToastService';
import { readFileDetails } from '@/platform/device/mediaFiles';
import { androidLevel, phoneOS } from '@/platform/device/phone';
import { pickMedia } from '@/platform/device/pickMedia';
import { showAlert } from '@/platform/system/alert';
import { type MediaType, mediaKinds } from './mediaKinds';

const maxAttachmentFileSize = 100 * 1024 * 1024;
const supportedVideoExtensions = [
  'mp4',
  'webm',
  'flv',
  'mov',
  'ogv',
  '3gp',
  '3g2',
  'wmv',
  'mpeg',
  'mkv',
  'avi',
];

const getExtensionFromUri = (uri: string) => uri.slice(uri.lastIndexOf('.') + 1);

/** Lets the user pick a file that may be attached. Returns nothing if they cancel, or after telling them why not. */
export async function pickAttachment(mediaType: MediaType) {
  const { pickerKind, permissionKind } = mediaKinds[mediaType];
  if (!(await askForAccess(permissionKind))) return undefined;
  const picked = await pickMedia(pickerKind);
  if (!picked) return undefined;

  const { size, path } = await readFileDetails(picked);
  const extension = getExtensionFromUri(path);
  if (size >= maxAttachmentFileSize) {
    ToastService.showInformativeToast('Selected file is too large. Max file size: 100MB');
    return undefined;
  }
  if (pickerKind === 'video' && !supportedVideoExtensions.includes(extension.toLowerCase())) {
    ToastService.showInformativeToast('Unsupported video format');
    return undefined;
  }
  return { ...picked, type: `${pickerKind}/${extension}` };
}

async function askForAccess(kind: 'images' | 'videos') {
  const status = (await PermissionService.checkStorageAccess())[kind];
  // The picker of iOS needs no permission.
  if (status === 'granted' || (phoneOS === 'ios' && status === 'unavailable')) return true;

  const name = androidLevel >= 33 ? 'Photos and Videos' : 'Files and Media';
  if (!(await PermissionService.canAskForStorageAccess(kind))) {
    showAlert(
      `${name} Permission Restricted`,
      `You need to enable ${name} permissions for the application in order to upload an attachment.`,
    );
    return false;
  }
  const answer = await PermissionService.requestStorageAccess(kind, { forceAskForPermission: true });
  if (answer !== 'granted') ToastService.showInformativeToast(`${name} permissions restricted`);
  return answer === 'granted';
}
