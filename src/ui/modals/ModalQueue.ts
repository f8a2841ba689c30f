import { createContext } from 'react';
import { BehaviorSubject, distinctUntilChanged, map, type Observable, of } from 'rxjs';

/** Identifies one modal in its queue, by object identity. */
export type ModalReference = object;

type Operations = {
  /** Whether the queue's modals open over another one, which stays in front even when its screen is covered. */
  readonly isInModal: boolean;
  attachModal(modal: ModalReference): void;
  detachModal(modal: ModalReference): void;
  isOnTop(modal: ModalReference): Observable<boolean>;
  /** Whether no modal covers, or is about to cover, the provider's content. */
  isEmpty(): Observable<boolean>;
};

/** The modals waiting to show, oldest first; only the first is shown. */
export class ModalQueue implements Operations {
  private modals$ = new BehaviorSubject<readonly ModalReference[]>([]);

  constructor(readonly isInModal = false) {}

  attachModal(modal: ModalReference) {
    const modals = this.modals$.value;
    if (!modals.includes(modal)) this.modals$.next([...modals, modal]);
  }

  detachModal(modal: ModalReference) {
    const modals = this.modals$.value;
    if (modals.includes(modal)) this.modals$.next(modals.filter((other) => other !== modal));
  }

  isOnTop(modal: ModalReference) {
    return this.modals$.pipe(
      map(([first]) => first === modal),
      distinctUntilChanged(),
    );
  }

  isEmpty() {
    return this.modals$.pipe(
      map((modals) => modals.length === 0),
      distinctUntilChanged(),
    );
  }
}

// Without a provider above it no modal shows.
export const ModalQueueContext = createContext<Operations>({
  isInModal: false,
  attachModal() {},
  detachModal() {},
  isOnTop: () => of(false),
  isEmpty: () => of(true),
});
