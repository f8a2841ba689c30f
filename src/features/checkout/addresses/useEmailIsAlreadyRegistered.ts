/*
 * Turns the email being typed into a stream, asks about the latest text after a pause and returns
 * a plain boolean.
 */
import { debounceTime, distinctUntilChanged, of } from 'rxjs';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { useActions } from '@/core/store/useActions';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { checkUserExistence } from '@/core/thunks/identityActions';
import { UserService } from '@/core/thunks/UserService';
import { isValidEmail } from '@/ui/validation/formValidators';

/**
 * Milliseconds without a change before a text is considered.
 */
const TYPING_PAUSE = 400;
const actions = { checkUserExistence };

/**
 * Evaluated for each text that arrives, so a sign-in between two texts counts.
 */
const isGuest = () => !UserService.isRegistered(UserStateRepositoryImpl.userProfile$.value);

/** Whether a guest has typed the email address of an existing account. False while checking and after a failure. */
export function useEmailIsAlreadyRegistered(email: string | undefined): boolean {
  const store = useActions(actions);
  // Text that is empty, invalid or typed by a member gives false without a request.
  const { data, loading } = usePlainObservable(
    (email$) =>
      email$.pipe(
        debounceTime(TYPING_PAUSE),
        distinctUntilChanged(),
        switchMapWithLoading((text) =>
          text && isGuest() && isValidEmail(text) ? store.checkUserExistence(text.trim()) : of(false),
        ),
      ),
    [email],
  );
  return !loading && data === true;
}
