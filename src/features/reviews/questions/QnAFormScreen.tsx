import { ProfanityError } from '@client/contract/errors/typedErrors';
import { type ReactNode, useRef, useState } from 'react';
import { Keyboard, type ScrollView } from 'react-native';
import type { Observable } from 'rxjs';
import { logger } from '@/core/api/logger';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';
import { scrollToTop } from '@/ui/controls/viewUtils';
import type { Form } from '@/ui/forms/useForm';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import { TitledScreen } from '../common/TitledScreen';
import { ProfanityErrorMessage } from './ProfanityErrorMessage';
import { QnAFooter } from './QnAFooter';
import { QnASuccessModal } from './QnASuccessModal';

interface Props<Values> {
  texts: Record<
    'title' | 'submit' | 'submittedTitle' | 'submittedMessage' | 'failure' | 'failureLog',
    string
  >;
  form: Form<Values>;
  send: (values: Values) => Observable<unknown>;
  /** Renders the fields, and among them the banner that shows after the server has refused a word. */
  children: (profanityBanner: ReactNode) => ReactNode;
}

/** What asking and answering share: the frame, sending, and what follows success or failure. */
export function QnAFormScreen<Values>({ texts, form: { form, onSubmit }, send, children }: Props<Values>) {
  const scrollRef = useRef<ScrollView>(null);
  const [run, isSending] = useTask();
  const [outcome, setOutcome] = useState<'submitted' | 'profanity'>();

  const reportFailure = (error: Error) => {
    logger.error(texts.failureLog, error);
    if (error instanceof ProfanityError) {
      setOutcome('profanity');
      scrollToTop(scrollRef);
    } else {
      ToastService.showErrorToast(texts.failure);
    }
  };
  const submit = (values: Values) => {
    Keyboard.dismiss();
    setOutcome(undefined);
    run(() => toItsEnd(send(values)), {
      complete: () => setOutcome('submitted'),
      error: reportFailure,
    });
  };

  return (
    <TitledScreen
      ref={scrollRef}
      withScrollView
      title={texts.title}
      footer={
        <QnAFooter
          label={texts.submit}
          // The success modal waits for other modals to leave: no second copy may be sent meanwhile.
          disabled={!form.isValid || isSending || outcome === 'submitted'}
          isLoading={isSending}
          onPress={() => onSubmit(submit)}
        />
      }
    >
      {children(outcome === 'profanity' && <ProfanityErrorMessage />)}
      <LoadingScreen isLoading={isSending} mustFinish />
      <QnASuccessModal
        title={texts.submittedTitle}
        message={texts.submittedMessage}
        isVisible={outcome === 'submitted'}
        onClose={() => setOutcome(undefined)}
      />
    </TitledScreen>
  );
}
