import { observableFromAsync } from '@client/core/streams/observableFromAsync';
import { useState } from 'react';
import { useFormContext } from 'react-hook-form';
import { from } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';
import { createVideoThumbnail } from '@/platform/device/mediaFiles';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { CloudinaryService } from './CloudinaryService';
import { mediaKinds } from './mediaKinds';
import { pickAttachment } from './pickAttachment';
import type { MediaSlot } from './reviewFields';
import { type MediaFieldValue, mediaFieldInitialValue } from './reviewValues';

type Preview = { uri: string; isUploaded: boolean };

/** Picks and uploads the file of one slot, and keeps the slot's form value up to date. */
export function useAttachment({ key, compositeType: mediaType }: MediaSlot, onUploaded: () => void) {
  const { setValue } = useFormContext();
  const [preview, setPreview] = useState<Preview>();
  const [run, isBusy] = useTask();

  const update = (changes: Partial<MediaFieldValue>) =>
    setValue(key, { ...mediaFieldInitialValue, ...changes }, { shouldValidate: true });

  const pickAndUpload = () =>
    observableFromAsync(async (waitFor) => {
      const file = await waitFor(from(pickAttachment(mediaType)));
      if (!file) return;
      update({ uploadInProgress: true });
      const uri = mediaType === 'Image' ? file.uri : await waitFor(from(createVideoThumbnail(file.uri)));
      setPreview({ uri, isUploaded: false });
      const fileData = await waitFor(
        CloudinaryService.uploadToCloudinary(file.uri, file.name, mediaType, file.type),
      );
      update({ fileData });
      setPreview({ uri, isUploaded: true });
      AccessibilityService.announce(`${mediaKinds[mediaType].noun} uploaded`);
      onUploaded();
    });

  const reportFailure = (error: Error) => {
    logger.error('Error while trying to add review attachment', error);
    update({});
    setPreview(undefined);
    ToastService.showErrorToast('Unable to upload attachment. Please try again.');
  };

  return { preview, isBusy, attach: () => run(pickAndUpload, { error: reportFailure }) };
}
