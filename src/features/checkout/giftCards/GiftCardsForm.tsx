import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { useForm } from '@/ui/forms/useForm';
import { GiftCardsFields } from './GiftCardsFields';
import { type GiftCardValues, giftCardFocus } from './giftCardUtils';

interface Props {
  isLoading: boolean;
  hasExternalError: boolean;
  submitButtonLabel: string;
  submit: (values: GiftCardValues) => void;
  giftCardNumberStyle?: StyleProp<ViewStyle>;
  /** The number that the form starts with. */
  cardNumber?: string;
}

/** The gift card fields with a button of their own. */
export function GiftCardsForm({ isLoading, submitButtonLabel, submit, cardNumber = '', ...fields }: Props) {
  const { form, useField, onSubmit } = useForm({ cardNumber, pin: '' }, giftCardFocus);
  return (
    <>
      <GiftCardsFields
        {...fields}
        useField={useField}
        onInfoButtonPress={() => NavigationService.navigate(Routes.GiftCardsInfo())}
      />
      <ActionButton
        disabled={isLoading || !form.isValid}
        isLoading={isLoading}
        onPress={() => onSubmit(submit)}
        containerStyle={styles.button}
      >
        {submitButtonLabel}
      </ActionButton>
    </>
  );
}

const styles = StyleSheet.create({ button: { alignSelf: 'center', minWidth: scale(200) } });
