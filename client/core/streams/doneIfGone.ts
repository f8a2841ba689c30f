import type { Observable } from 'rxjs';
import { NotFoundError } from '../../contract/errors/typedErrors';
import { catchAs } from './catchAs';

/** For a deletion: when nothing is left to delete, an earlier try has done it, and only its response was lost. */
export const doneIfGone = <Value>(deletion$: Observable<Value>): Observable<Value | undefined> =>
  deletion$.pipe(catchAs(NotFoundError, undefined));
