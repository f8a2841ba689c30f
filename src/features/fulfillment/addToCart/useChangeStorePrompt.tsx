import { useState } from 'react';
import { ChangeStorePopup } from './ChangeStorePopup';

interface Prompt {
  storeId: string;
  onAnswered: () => void;
  isVisible: boolean;
}

/**
 * Returns a function that offers to make a store the default one, and the element to render for it. `onAnswered` runs
 * once the popup has gone, whatever the answer. A list has many of these, so the popup is mounted only while needed.
 */
export function useChangeStorePrompt() {
  const [prompt, setPrompt] = useState<Prompt>();
  const ask = (storeId: string, onAnswered: () => void) =>
    setPrompt({ storeId, onAnswered, isVisible: true });
  const popup = prompt && (
    <ChangeStorePopup
      isVisible={prompt.isVisible}
      chosenStoreId={prompt.storeId}
      onDismiss={() => setPrompt({ ...prompt, isVisible: false })}
      modalDidHide={() => {
        setPrompt(undefined);
        prompt.onAnswered();
      }}
    />
  );
  return [ask, popup] as const;
}
