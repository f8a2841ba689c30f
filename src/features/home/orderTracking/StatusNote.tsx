/*
 * Explains a status in words and adds a line with the way of delivery and the item count. The
 * explanation is looked up by status and left out where there is none, while the second line is
 * shown for every status. A cancelled order also gets a customer service number that can be tapped
 * to call.
 */
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { OrderStatusLabel } from '@client/contract/commerce/orderEnums';
import { StyleSheet } from 'react-native';
import { callPhone, customerServiceNumberOnly } from '@/core/actions/contactUtils';
import { countOf } from '@/core/texts/countOf';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

/**
 * The Record type makes the compiler ask for a label when a fulfillment mode is added.
 */
const statusNoteFulfillmentLabels: Record<FulfillmentMode, string> = {
  [FulfillmentMode.StorePickup]: 'Store Pickup/Curbside',
  [FulfillmentMode.HomeShipping]: 'Home Shipping',
  [FulfillmentMode.SameDayDelivery]: 'Same Day Home Delivery',
};

/**
 * A status without an entry gives undefined, and then only the count line appears. The text for a
 * cancelled order ends in a colon because the phone number is rendered right after it.
 */
const messages: Record<string, string | undefined> = {
  [OrderStatusLabel.Completed]: 'Your order has been successfully completed.',
  [OrderStatusLabel.Cancelled]:
    'Your order has been cancelled. Contact Customer Care if you have any questions:',
  [OrderStatusLabel.Shipped]: 'Your order has been shipped.',
};

const getAdditionalStatusNoteText = (itemsCount: number, fulfillment: FulfillmentMode) =>
  `${statusNoteFulfillmentLabels[fulfillment]} (${countOf(itemsCount, 'item')})`;

interface Props {
  /**
   * A plain string, since StatusCard also passes the pending status of a request that is not an
   * order yet.
   */
  status: string;
  /**
   * The sum of the lines' quantities, not the number of lines: two lines with quantities 2 and 1
   * give 3.
   */
  itemsCount: number;
  fulfillment: FulfillmentMode;
}

/** What a status means, where that needs saying, and how many items come which way. */
export function StatusNote({ status, itemsCount, fulfillment }: Props) {
  const message = messages[status];
  return (
    <>
      {message && (
        <ScaledText style={styles.note}>
          {message}
          {status === OrderStatusLabel.Cancelled && (
            <>
              {' '}
              <ScaledText
                accessibilityRole="link"
                onPress={() => callPhone(customerServiceNumberOnly)}
                style={styles.link}
              >
                {customerServiceNumberOnly}
              </ScaledText>
            </>
          )}
        </ScaledText>
      )}
      <ScaledText style={styles.note}>{getAdditionalStatusNoteText(itemsCount, fulfillment)}</ScaledText>
    </>
  );
}

const styles = StyleSheet.create({
  note: { ...typography.caption, marginTop: scale(4), color: palette.mediumVoid },
  link: { color: palette.lightBlue, textDecorationLine: 'underline' },
});
