import type { Store } from '@client/contract/vehicles/store';
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Font, FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { CardLayoutStyles } from '@/ui/controls/CardLayout.styles';
import { SelectLabel } from '@/ui/controls/SelectLabel';
import { sanitizeStateAbbr, stateNameByAbbr } from '@/ui/forms/stateUtils';
import { BrandFlagIcon } from './BrandFlagIcon';
import { formatDistance } from './distance';
import { storeInfoHint } from './storeInfoHint';
import { WorkingTime } from './WorkingTime';

interface Props {
  store: Store;
  /** In miles. */
  distance?: number;
  /** Between the store's name and its address. */
  children?: ReactNode;
  isSelectedStore?: boolean;
}

/** The body of a store card: opening state, name, distance and address. */
export const StoreInfo = memo(function StoreInfo({
  store,
  distance,
  children,
  isSelectedStore = false,
}: Props) {
  const { id, banner, address, city, state, zip } = store;
  const hasLargeText = useFontSizeScaleFactor() > 1;
  const title = `${banner === 'ORV' ? 'Orvane' : 'Brindlex'} Auto Parts - Store ${id}`;
  const distanceText = formatDistance(distance);
  const stateName = stateNameByAbbr[sanitizeStateAbbr(state)] ?? state;
  return (
    <View style={CardLayoutStyles.content}>
      <View style={styles.line}>
        <View style={styles.workingTime}>
          <WorkingTime store={store} />
        </View>
        <View style={hasLargeText && styles.topLabel}>
          <SelectLabel isSelected={isSelectedStore} />
        </View>
      </View>
      <View style={[styles.line, hasLargeText && styles.stacked]}>
        <View style={styles.name}>
          <BrandFlagIcon storeBanner={banner} width={scale(24)} height={scale(24)} />
          <ScaledText
            accessibilityLabel={isSelectedStore ? `Selected ${title}` : title}
            accessibilityHint={storeInfoHint}
            style={[CardLayoutStyles.headerTitle, styles.title]}
          >
            {title}
          </ScaledText>
        </View>
        {!!distanceText && (
          <ScaledText
            accessibilityLabel={`Store Distance ${distanceText}`}
            accessibilityHint={storeInfoHint}
            style={styles.distance}
          >
            {distanceText}
          </ScaledText>
        )}
      </View>
      {children}
      <ScaledText
        accessibilityLabel={`Store Address ${address}`}
        accessibilityHint={storeInfoHint}
        style={styles.address}
      >
        {address}
      </ScaledText>
      {/* Not nested in one text: phones ignore the labels of nested texts. */}
      <View style={styles.cityLine}>
        <ScaledText
          accessibilityLabel={`Store City ${city}`}
          accessibilityHint={storeInfoHint}
          style={styles.city}
        >
          {`${city}, `}
        </ScaledText>
        <ScaledText
          accessibilityLabel={`Store State ${stateName}`}
          accessibilityHint={storeInfoHint}
          style={styles.city}
        >
          {`${state} `}
        </ScaledText>
        <ScaledText
          accessibilityLabel={`Store Zip Code ${zip}`}
          accessibilityHint={storeInfoHint}
          style={styles.city}
        >
          {zip}
        </ScaledText>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: scale(8),
    marginBottom: scale(8),
  },
  stacked: { flexDirection: 'column', alignItems: 'flex-start', gap: 0 },
  workingTime: { flexShrink: 1 },
  topLabel: { alignSelf: 'flex-start', marginTop: scale(2) },
  name: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: scale(4) },
  title: { flexShrink: 1 },
  distance: { ...typography.smallBold, fontFamily: Font.FuturaPTCond, textTransform: 'uppercase' },
  address: {
    fontSize: scaleFont(22),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(28),
    color: palette.orvaneVoid,
  },
  cityLine: { flexDirection: 'row', flexWrap: 'wrap' },
  city: typography.small,
});
