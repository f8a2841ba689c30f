import type { Address } from '@client/contract/customer/address';
import { useMemo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Touchable } from '@/ui/controls/Touchable';
import { getAddressAccessibilityInformation } from '@/ui/forms/getAddressAccessibilityInformation';
import { SummaryEditBox } from './SummaryEditBox';

interface Props {
  address: Address;
  selectAddress?: () => void;
  /** Called by the pen, and by the body when there is no `selectAddress`. */
  editAddress?: () => void;
  /** Tells screen readers which address of a list is the chosen one. */
  isSelected?: boolean;
  disabled?: boolean;
  /** Replaces the name line. */
  addressLabel?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The read-only card of an address. */
export function AddressSummary({
  address,
  selectAddress,
  editAddress,
  isSelected,
  disabled = false,
  addressLabel,
  style,
  textStyle,
}: Props) {
  const { firstName, lastName, addressLine1, addressLine2, city, state, zipCode = '' } = address;
  const { a11yAddress } = useMemo(() => getAddressAccessibilityInformation(address), [address]);
  const onPress = selectAddress ?? editAddress;
  const line = [styles.line, textStyle, disabled && styles.disabled];
  const lines = (
    <>
      <PrivacyWrapper privacy="encrypt">
        <ScaledText style={[line, styles.name]}>{addressLabel ?? `${firstName} ${lastName}`}</ScaledText>
      </PrivacyWrapper>
      <PrivacyWrapper privacy="mask">
        <ScaledText style={line}>{addressLine1.trim()}</ScaledText>
        {!!addressLine2 && <ScaledText style={line}>{addressLine2}</ScaledText>}
        <ScaledText style={line}>{`${city}, ${state} ${zipCode}`}</ScaledText>
      </PrivacyWrapper>
    </>
  );
  return (
    <SummaryEditBox
      onEditPress={editAddress}
      disabled={disabled}
      accessibilityLabel={`Edit ${a11yAddress}`}
      style={style}
    >
      {onPress ? (
        <Touchable
          accessibilityLabel={`${selectAddress ? 'Select' : 'Edit'} ${a11yAddress}`}
          aria-selected={isSelected}
          disabled={disabled}
          onPress={onPress}
          style={styles.body}
        >
          {lines}
        </Touchable>
      ) : (
        <View accessible style={styles.body}>
          {lines}
        </View>
      )}
    </SummaryEditBox>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  line: { ...typography.small, lineHeight: scale(22) },
  name: { fontWeight: FontWeight.Bold },
  disabled: { color: palette.lighterVoid },
});
