import { StyleSheet, View } from 'react-native';
import { Font } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { outlinedBox, scale, zIndex } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { VelmoBucksActions, type VelmoBucksActionsProps } from './VelmoBucksActions';
import { formatEndDate } from './velmoraCouponUtils';

interface Props extends VelmoBucksActionsProps {
  expired?: boolean;
  combineIneligible?: boolean;
  /** Chosen for combining. */
  selected?: boolean;
  hideButtons?: boolean;
}

/** The card of one reward. */
export function VelmoBucks({ expired, combineIneligible, selected, hideButtons, ...actions }: Props) {
  const { title, description, endDate } = actions.coupon;
  const greyed = combineIneligible && styles.ineligibleText;
  return (
    <View style={[styles.card, selected && styles.selected, combineIneligible && styles.ineligible]}>
      <View style={styles.labels}>
        <ScaledText
          maxFontSizeScaleFactor={1.3}
          style={[styles.title, expired && styles.expiredTitle, greyed]}
        >
          {title}
        </ScaledText>
        {!!description && <ScaledText style={[styles.description, greyed]}>{description}</ScaledText>}
        <ScaledText style={[styles.expiry, expired && styles.expiredDate, greyed]}>
          {`${expired ? 'Expired' : 'Expires'} ${formatEndDate(endDate)}`}
        </ScaledText>
      </View>
      {!(expired || combineIneligible || hideButtons) && <VelmoBucksActions {...actions} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    ...outlinedBox,
    width: '100%',
    marginVertical: scale(8),
    padding: scale(8),
  },
  selected: { borderColor: palette.orvaneYellow },
  ineligible: { backgroundColor: palette.lightGray },
  labels: { zIndex: zIndex.velmoBucksCardUpperLayer },
  title: { ...typography.headline, color: palette.orvaneRed },
  description: {
    ...typography.body,
    fontFamily: Font.FuturaPTCond,
    color: palette.mediumVoid,
    textTransform: 'uppercase',
  },
  expiry: { ...typography.caption, color: palette.mediumVoid },
  expiredTitle: { color: palette.mediumVoid },
  expiredDate: { color: palette.orvaneRed },
  ineligibleText: { color: palette.darkGray },
});
