import type { Payment } from '@client/contract/commerce/payment';
import { memo, useEffect, useMemo, useState } from 'react';
import { View } from 'react-native';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { canScanCards } from '@/platform/vendors/dyScan';
import { ScaledText } from '@/ui/base/ScaledText';
import { useDelayedRender } from '@/ui/base/useDelayedRender';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { FieldGroup } from '@/ui/forms/FieldGroup';
import type { FormState } from '@/ui/forms/formReducer';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import { CreditCard, ScanCardIcon } from '@/ui/icons/cardIcons';
import {
  cardNumberFormatter,
  cvcFormatterForLength,
  defaultCvcLength,
  determineCcBrand,
  expirationDateFormatter,
  getBrand,
} from '@/ui/validation/cardFormatters';
import {
  isRequired,
  isSupportedPaymentMethod,
  isValidCardExpirationDate,
  isValidCardNumber,
  isValidCVV,
} from '@/ui/validation/formValidators';
import {
  cameraIconHitSlop,
  cameraIconSize,
  creditCardSize,
  placeholderColor,
  styles,
} from './PaymentFormStyles';
import { scanCard } from './scanCard';

const order = ['account', 'expireDate', 'ccCVC'] as const;
const accountChecks = [isRequired('Card Number'), isValidCardNumber, isSupportedPaymentMethod];
const expiryChecks = [isRequired('Expiry date'), isValidCardExpirationDate];

const cardField = {
  isRequired: true,
  privacy: 'mask',
  keyboardType: 'number-pad',
  placeholderTextColor: placeholderColor,
  inputStyles: styles.input,
} as const;

const toPayment = ({ account, ccCVC, expireDate, ccBrand }: FormState<Payment>['fields']): Payment => ({
  account: account.value,
  ccCVC: ccCVC.value,
  expireDate: expireDate.value,
  ccBrand: ccBrand.value,
});

const getCvcLength = (account: string) => getBrand(account)?.code.size;

interface Props {
  /** The starting values; later changes don't reach the fields. */
  payment: Payment;
  /** Called once the starting values are checked, and after every change. */
  setPayment: (payment: Payment, isValid: boolean) => void;
  focusFirst?: boolean;
  /** Opens the card scanner as soon as the form shows, after calling `setAutoScanCard(false)`. */
  autoScanCard?: boolean;
  setAutoScanCard?: (value: boolean) => void;
}

/** The number, expiry date and security code of a new card, typed or scanned. It sends nothing itself. */
export const PaymentForm = memo(function PaymentForm({
  payment,
  setPayment,
  focusFirst = true,
  autoScanCard = false,
  setAutoScanCard,
}: Props) {
  const isReady = useDelayedRender();
  const [initialValues] = useState(payment);
  const { form, useField, updateForm, value } = useForm(initialValues, { order, focusFirst });
  const [cvcLength, setCvcLength] = useState(() => getCvcLength(payment.account) ?? defaultCvcLength);
  const cvcChecks = useMemo(() => [isRequired('Cvc'), isValidCVV(cvcLength)], [cvcLength]);
  const account = useField('account', accountChecks);
  const expireDate = useField('expireDate', expiryChecks);
  const ccCVC = useField('ccCVC', cvcChecks);

  const report = useStableCallback(() => {
    setPayment(toPayment(form.fields), form.isValid);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: `report` reads both
  useEffect(report, [form.fields, form.isValid]);

  const applyBrand = (number: string) => {
    const length = getCvcLength(number) ?? cvcLength;
    setCvcLength(length);
    // The field shows no more than `length` digits, so it must not keep more.
    updateForm({ ccBrand: determineCcBrand(number).toUpperCase(), ccCVC: value().ccCVC.slice(0, length) });
  };

  const scan = useStableCallback(async () => {
    const scanned = await scanCard();
    if (!scanned) return;
    updateForm({ ...scanned, ccCVC: '' });
    applyBrand(scanned.account);
  });

  const scanOnce = useStableCallback(() => {
    setAutoScanCard?.(false);
    void scan();
  });
  useEffect(() => {
    if (autoScanCard && isReady) scanOnce();
  }, [autoScanCard, isReady]);

  return (
    <View>
      <ScaledText accessibilityRole="header" style={styles.title}>
        Card Details<ScaledText style={styles.requiredStep}>*</ScaledText>
      </ScaledText>
      <View style={styles.numberRow}>
        {isReady && (
          <TextField
            {...cardField}
            field={account}
            formatter={cardNumberFormatter}
            onChangeValue={applyBrand}
            icon={<Icon Image={CreditCard} {...creditCardSize} />}
            placeholder="Card Number"
            autoComplete="cc-number"
            accessibilityLabel="Credit Card Number"
            accessibilityHint="Enter your credit card number"
            inputStyles={[styles.input, canScanCards && styles.numberInput]}
          />
        )}
        {canScanCards && (
          <IconButton
            Icon={<Icon Image={ScanCardIcon} imageSize={cameraIconSize} />}
            onPress={scan}
            hitSlop={cameraIconHitSlop}
            accessibilityLabel="Scan credit card"
            accessibilityHint="Use your camera to scan a credit card"
            style={styles.camera}
          />
        )}
      </View>
      <FieldGroup>
        <TextField
          {...cardField}
          field={expireDate}
          formatter={expirationDateFormatter}
          placeholder="MM/YY"
          returnKeyType="done"
          autoComplete="cc-exp"
          accessibilityLabel="Expiry Date"
          accessibilityHint="Enter your credit card expiry date"
        />
        <TextField
          {...cardField}
          field={ccCVC}
          formatter={cvcFormatterForLength(cvcLength)}
          placeholder="CVV/CVC"
          autoComplete="cc-csc"
          accessibilityLabel="Card Verification Value"
          accessibilityHint="Enter your card verification value"
        />
      </FieldGroup>
    </View>
  );
});
