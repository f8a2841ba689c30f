import { StyleSheet, View } from 'react-native';
import { useActions } from '@/core/store/useActions';
import { readBySymbols } from '@/core/texts/accessibilityUtils';
import { convertCurrencyToString, DollarSignPosition } from '@/core/texts/convertCurrencyToString';
import { dismissOrderFromTracking } from '@/core/thunks/statusTrackingActions';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CloseButton } from '@/ui/controls/CloseButton';
import { TextButton } from '@/ui/controls/TextButton';
import { trackCardEvent } from './trackCardEvent';

const actions = { dismissOrderFromTracking };

interface Props {
  orderInfoId: string;
  grandTotal: number;
  openDetails: () => void;
}

/** An order's number and total, with the button that stops tracking it. */
export function CardTitle({ orderInfoId, grandTotal, openDetails }: Props) {
  const store = useActions(actions);
  const dismiss = () => {
    trackCardEvent('close');
    store.dismissOrderFromTracking(orderInfoId);
  };
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <ScaledText accessibilityLabel="Order Number" style={styles.text}>
          Order No:
        </ScaledText>
        <TextButton
          accessibilityLabel={readBySymbols(orderInfoId)}
          onPress={openDetails}
          style={styles.id}
          textStyle={styles.idText}
        >
          {orderInfoId}
        </TextButton>
        <ScaledText style={styles.text}>
          ({convertCurrencyToString(grandTotal, DollarSignPosition.PREFIX)})
        </ScaledText>
      </View>
      <CloseButton closePage={dismiss} accessibilityLabel="Close Card" style={styles.close} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', marginBottom: scale(16) },
  texts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  text: { ...typography.small, fontWeight: FontWeight.Book, color: palette.mediumVoid },
  id: { marginLeft: scale(2), marginRight: scale(8) },
  idText: { ...typography.smallDemi, color: palette.orvaneBlack },
  // The button's touch area reaches into the card's padding.
  close: { marginVertical: -scale(10), marginRight: -scale(12) },
});
