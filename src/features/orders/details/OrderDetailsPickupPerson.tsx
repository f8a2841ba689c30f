import type { PickupPerson } from '@client/contract/commerce/cart';
import { breakableEmail } from '@/core/texts/breakableEmail';
import { getFormattedNational } from '@/core/texts/phoneUtils';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { ScaledText } from '@/ui/base/ScaledText';
import { Divider } from '@/ui/display/Divider';
import { DetailRow } from './DetailRow';
import { orderDetailsStyles } from './orderDetailsStyles';

export function OrderDetailsPickupPerson({ pickupPerson }: { pickupPerson: PickupPerson }) {
  const name = `${pickupPerson.firstName} ${pickupPerson.lastName}`;
  return (
    <>
      <ScaledText accessibilityRole="header" style={orderDetailsStyles.titleStyle}>
        Pickup Person Details
      </ScaledText>
      <PrivacyWrapper privacy="encrypt">
        <DetailRow label="Name">{name}</DetailRow>
        <Divider style={orderDetailsStyles.inset} />
        <DetailRow label="Email">{breakableEmail(pickupPerson.email)}</DetailRow>
        <Divider style={orderDetailsStyles.inset} />
        <DetailRow label="Phone">{getFormattedNational(pickupPerson.phone)}</DetailRow>
      </PrivacyWrapper>
    </>
  );
}
