import { LinkingService } from '@/core/actions/LinkingService';
import { showAlert } from '@/platform/system/alert';

export type RestrictedCameraHandlers = { onClose?: () => void; onChange?: () => void };

export const showRestrictedCameraPermissionAlert = ({ onClose, onChange }: RestrictedCameraHandlers) =>
  showAlert('Camera use restricted', 'You can change this in Settings.', [
    { text: 'Close', onPress: onClose },
    {
      text: 'Change',
      onPress: () => {
        onChange?.();
        void LinkingService.openSettings();
      },
    },
  ]);
