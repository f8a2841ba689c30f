import { createContext } from 'react';
import { type Observable, of } from 'rxjs';

/** Emits once the surrounding modal has finished its entry animation; at once outside a modal. */
export const ModalEntryContext = createContext<Observable<void>>(of(undefined));
