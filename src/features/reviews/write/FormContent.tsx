import type { ReviewField } from '@client/contract/catalog/review';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { BoundCheckboxField } from '@/ui/forms/BoundCheckboxField';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { agreementLabel, SubmitTerms } from '../common/SubmitTerms';
import { MediaFields, type SlotActions } from './MediaField';
import { ReviewFormField } from './ReviewFormField';
import { getMediaSlots, isSupportedCompositeMediaField } from './reviewFields';
import type { SubmitError } from './transformError';

interface Props extends SlotActions {
  fields: readonly ReviewField[];
  failure?: { submitError: SubmitError };
  /** Called after a failure, with how far down the form its first message is. */
  scrollTo: (y: number) => void;
}

export function FormContent({ fields, failure, scrollTo, ...slotActions }: Props) {
  const submitError = failure?.submitError;
  const formError = typeof submitError === 'string' ? submitError : undefined;
  const fieldErrors = typeof submitError === 'object' ? submitError : {};
  const firstRefused = fields.find(({ key }) => fieldErrors[key]);
  const announced = useAnnouncement(formError);

  // The form is several screens long: without this a refusal would look as if nothing had happened.
  const root = useRef<View>(null);
  const firstMessage = useRef<View>(null);
  useEffect(() => {
    if (failure && root.current) firstMessage.current?.measureLayout(root.current, (_, y) => scrollTo(y));
  }, [failure, scrollTo]);

  return (
    <View ref={root} collapsable={false}>
      {fields
        .filter((field) => !isSupportedCompositeMediaField(field))
        .map((field) => (
          <View key={field.key} ref={field === firstRefused ? firstMessage : undefined} collapsable={false}>
            <ReviewFormField field={field} error={fieldErrors[field.key]} />
          </View>
        ))}
      <MediaFields slots={getMediaSlots(fields, 'Image')} {...slotActions} />
      <MediaFields slots={getMediaSlots(fields, 'NativeVideo')} {...slotActions} />
      <SubmitTerms
        checkboxComponent={<BoundCheckboxField name="agreed" label={agreementLabel} isRequired />}
      />
      <RequiredStepsInfo />
      {!!formError && (
        <View ref={firstMessage} collapsable={false} {...announced}>
          <ScaledText style={styles.error}>{formError}</ScaledText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  error: { ...typography.smallDemi, marginTop: scale(8), color: palette.orvaneRed },
});
