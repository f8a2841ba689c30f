import type { Address } from '@client/contract/customer/address';
import { View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { AddressSummary } from '../addresses/AddressSummary';
import { cardStyles } from './CardModalStyles';

export function BillingAddressSummary({ address, onEdit }: { address: Address; onEdit?: () => void }) {
  return (
    <View>
      <ScaledText accessibilityRole="header" style={cardStyles.billingTitle}>
        Billing Address
      </ScaledText>
      <AddressSummary
        address={address}
        editAddress={onEdit}
        style={cardStyles.addressSummary}
        textStyle={cardStyles.addressText}
      />
    </View>
  );
}
