import { EMPTY } from 'rxjs';

/**
 * Drops an error that its source has already logged, as every `createCancellableThunk` does. Any other error must be
 * logged or shown. It returns an empty stream so that it fits all three kinds of handler:
 *
 *     store.getGarage().subscribe({ error: ignoreLoggedError });
 *     merge(store.getGarage().pipe(catchError(ignoreLoggedError)), other$);
 *     CyberSourceService.configure().catch(ignoreLoggedError);
 */
export const ignoreLoggedError = () => EMPTY;
