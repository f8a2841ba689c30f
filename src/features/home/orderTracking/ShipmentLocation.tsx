/*
 * Shows one group of an order's lines: the status, a note with the item count and, for a pickup,
 * the store's address and contact buttons. The address comes from the order line itself, while the
 * buttons need the separately loaded store record, so one can appear without the other. Taps on
 * the buttons are also reported to analytics.
 */
import type { Store } from '@client/contract/vehicles/store';
import { StyleSheet, View } from 'react-native';
import { ActionsBar } from '@/features/stores/info/ActionsBar';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { Divider } from '@/ui/display/Divider';
import { dotSize } from '@/ui/display/dotSize';
import { Status } from '@/ui/display/Status';
import { getPickupStore, type ShipmentLines } from './groupShipments';
import { StatusNote } from './StatusNote';
import { trackCardEvent } from './trackCardEvent';

interface Props {
  /**
   * Never empty, as the tuple type demands a first line. That is why items[0] is read below
   * without a check.
   */
  items: ShipmentLines;
  isLast: boolean;
  status: string;
  /**
   * Keyed by store id, and looked up with the nickName of a pickup line.
   */
  storesById: ReadonlyMap<string, Store>;
}

/** One way in which an order's items arrive. A pickup adds the store's address and, given its record, its buttons. */
export function ShipmentLocation({ items, isLast, status, storesById }: Props) {
  // The status dot is centred on the first line of text, so its margin has to follow the scaled
  // line height. A line of 20 and a dot of 8 would give (20 - 8) / 2 = 6.
  const lineHeight = useFontSizeScaleFactor() * typography.captionDemi.lineHeight;
  // The first line can speak for the whole group, because groupShipments only puts lines together
  // that share a fulfillment mode and a pickup store.
  const pickup = getPickupStore(items[0]);
  const store = pickup?.nickName ? storesById.get(pickup.nickName) : undefined;
  return (
    <>
      <View style={styles.row}>
        <View style={styles.texts}>
          <Status
            status={status}
            textStyle={styles.status}
            symbolStyle={{ marginTop: (lineHeight - dotSize) / 2 }}
          />
          <StatusNote
            status={status}
            itemsCount={items.reduce((sum, { quantity }) => sum + quantity, 0)}
            fulfillment={items[0].fulfillmentMode}
          />
          {!!pickup?.address1 && (
            <ScaledText
              numberOfLines={1}
              accessibilityLabel={`Store address ${pickup.address1}`}
              style={styles.address}
            >
              {pickup.address1}
            </ScaledText>
          )}
        </View>
        {store && (
          <ActionsBar
            store={store}
            hideLabels
            onCallClick={() => trackCardEvent('call')}
            onDirectionsClick={() => trackCardEvent('directions')}
            containerStyle={styles.actions}
            buttonStyle={styles.action}
          />
        )}
      </View>
      {!isLast && <Divider style={styles.divider} />}
    </>
  );
}

/**
 * The texts take the width that the buttons leave. Each button is a circle, as its radius of 22 is
 * half its side of 44.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: scale(8) },
  texts: { flex: 1 },
  status: { ...typography.captionDemi, flexShrink: 1 },
  address: { ...typography.captionDemi, marginTop: scale(8), color: palette.neutralGray },
  actions: { gap: scale(8), paddingHorizontal: 0, paddingBottom: 0 },
  action: {
    width: scale(44),
    minWidth: scale(44),
    maxWidth: scale(44),
    height: scale(44),
    borderRadius: scale(22),
    backgroundColor: palette.lighterGray,
  },
  divider: { marginVertical: scale(12) },
});
