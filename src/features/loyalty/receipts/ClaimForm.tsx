import { type ReactNode, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { Observable } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { logger } from '@/core/api/logger';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useTask } from '@/core/streams/useTask';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import type { Form } from '@/ui/forms/useForm';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import { AddReceiptError, AddReceiptSuccess } from './AddReceiptResults';

interface Props<Values> {
  kind: 'online' | 'store';
  form: Form<Values>;
  claim: (values: Values) => Observable<unknown>;
  startOver: () => void;
  /** The fields. */
  children: ReactNode;
}

const failureLogs = {
  online: 'Error adding an online retroactive transaction',
  store: 'Error adding an instore retroactive transaction',
};

/** What both claim forms share: the button, the request and the modals that report its outcome. */
export function ClaimForm<Values>({ kind, form, claim, startOver, children }: Props<Values>) {
  const [run, isSending] = useTask();
  const [result, setResult] = useState<'success' | 'error'>();
  const [error, setError] = useState<Error>();
  const close = () => setResult(undefined);
  const startClaim = (values: Values) => {
    Keyboard.dismiss();
    AnalyticsService.trackGAEvent({
      category: EventCategory.VelmoraDashboard,
      action: 'submit receipt data',
      label: kind,
    });
    return toItsEnd(claim(values));
  };
  const send = (values: Values) =>
    run(() => startClaim(values), {
      complete: () => setResult('success'),
      error: (failure) => {
        logger.error(failureLogs[kind], failure);
        setError(failure);
        setResult('error');
      },
    });
  return (
    <View>
      {children}
      <RequiredStepsInfo style={styles.note} />
      <ActionButton
        // The modal with the result waits for the spinner to go. A press in between would send the claim again.
        disabled={!form.form.isValid || isSending || !!result}
        isLoading={isSending}
        onPress={() => form.onSubmit(send)}
      >
        Submit
      </ActionButton>
      <LoadingScreen isLoading={isSending} mustFinish />
      <AddReceiptSuccess isVisible={result === 'success'} onClose={close} startOver={startOver} />
      <AddReceiptError
        isVisible={result === 'error'}
        error={error}
        onClose={close}
        modalDidHide={() => setError(undefined)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ note: { marginVertical: scale(12) } });
