import { showAlert } from '@/platform/system/alert';

/** Asks under the item's name: by ear or in a long list, "this item" could be any. */
export const confirmRemoval = (item: { productName?: string }, question: string, onRemove: () => void) =>
  showAlert(item.productName ?? '', question, [
    { text: 'Cancel', style: 'cancel' },
    { text: 'Remove', style: 'destructive', onPress: onRemove },
  ]);
