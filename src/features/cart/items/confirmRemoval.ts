import { showAlert } from '@/platform/system/alert';

export const confirmRemoval = (question: string, onRemove: () => void) =>
  showAlert('', question, [
    { text: 'Cancel', style: 'cancel' },
    { text: 'Remove', style: 'destructive', onPress: onRemove },
  ]);
