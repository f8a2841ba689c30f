import { useContext, useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';
import { animationFrames, NEVER, switchMap, take } from 'rxjs';
import { ModalEntryContext } from '../modals/ModalEntryContext';
import { ModalQueueContext } from '../modals/ModalQueue';

/**
 * Returns the ref of an input that takes the focus when `focused` turns true. It waits until its own modal has entered
 * and no other covers it (such as the overlay of `Loading`): a covered input gets no keyboard.
 */
export function useTextInputFocus(focused: boolean) {
  const input = useRef<TextInput>(null);
  const modalEntered$ = useContext(ModalEntryContext);
  const modalsAbove = useContext(ModalQueueContext);
  useEffect(() => {
    if (!focused) return;
    const waiting = modalEntered$
      .pipe(
        switchMap(() => modalsAbove.isEmpty()),
        switchMap((isUncovered) => (isUncovered ? animationFrames() : NEVER)),
        take(1),
      )
      .subscribe(() => input.current?.focus());
    return () => waiting.unsubscribe();
  }, [focused, modalEntered$, modalsAbove]);
  return input;
}
