import { PermissionService } from '@/core/device/PermissionService';
import { ToastService } from '@/core/toasts/ToastService';
import { readFileSize } from '@/platform/device/mediaFiles';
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

const getExtension = (name: string) => name.slice(name.lastIndexOf('.') + 1);

/** Lets the user pick a file that may be attached. Returns nothing if they cancel, or after telling them why not. */
export async function pickAttachment(mediaType: MediaType) {
  const { pickerKind, permissionKind } = mediaKinds[mediaType];
  if (!(await askForAccess(permissionKind))) return undefined;
  const picked = await pickMedia(pickerKind);
  if (!picked) return undefined;

  const extension = getExtension(picked.name);
  if ((await readFileSize(picked.uri)) >= maxAttachmentFileSize) {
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
  if (status === 'granted' || status === 'unavailable') return true;

  if (!(await PermissionService.canAskForStorageAccess(kind))) {
    showAlert(
      'Files and Media Permission Restricted',
      'You need to enable Files and Media permissions for the application in order to upload an attachment.',
    );
    return false;
  }
  const answer = await PermissionService.requestStorageAccess(kind, { forceAskForPermission: true });
  if (answer !== 'granted') ToastService.showInformativeToast('Files and Media permissions restricted');
  return answer === 'granted';
}
