import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { ORVIcon, ORVIconGray } from '@/ui/icons/brandMarks';
import { PenIcon } from '@/ui/icons/fulfillmentIcons';
import { type BoxState, boxIconSize, boxRowHeight, FulfillmentBox } from './FulfillmentBox';
import type { SameDayLine } from './getSameDayLine';

type Props = BoxState & SameDayLine & { openTray: () => void };

/** The pickup box: the stock at the chosen store, whose address is the link to choose another. */
export const SameDayBox = memo(function SameDayBox({
  stock,
  storeText,
  hasLinkingWord,
  nearbyText,
  accessibilityLabel,
  openTray,
  ...state
}: Props) {
  const isEnlarged = useFontSizeScaleFactor() > 1;
  const isUnavailable = stock === 'unavailable';
  const tone = (isUnavailable || state.isInCart) && styles.inactive;
  const isOutOfStock = stock === 'nearby' || stock === 'none';

  const store = (
    <>
      <ScaledText
        // Only an address still makes sense when it is cut.
        numberOfLines={hasLinkingWord ? 1 : undefined}
        style={[
          styles.bold,
          styles.storeText,
          isOutOfStock ? styles.outOfStock : tone,
          !state.isLocked && stock !== 'none' && styles.underlined,
        ]}
      >
        {storeText}
      </ScaledText>
      {!state.isLocked && (
        <View>
          <Icon Image={PenIcon} imageSize={scale(12)} />
        </View>
      )}
    </>
  );
  const storeLink =
    state.isSelected && !state.isLocked ? (
      <Touchable accessibilityRole="link" onPress={openTray} style={styles.store}>
        {store}
      </Touchable>
    ) : (
      <View aria-hidden style={styles.store}>
        {store}
      </View>
    );

  return (
    <FulfillmentBox
      {...state}
      isUnavailable={isUnavailable}
      accessibilityLabel={accessibilityLabel}
      wraps={isEnlarged || !hasLinkingWord}
      icon={
        <Icon
          Image={isUnavailable ? ORVIconGray : ORVIcon}
          imageSize={boxIconSize}
          color={state.isInCart && !isUnavailable ? palette.mildGray : undefined}
        />
      }
      title={
        <ScaledText style={[styles.bold, tone]}>
          {'SAME DAY '}
          {isUnavailable && 'UNAVAILABLE'}
          {stock === 'here' && <ScaledText style={styles.inStock}>{'In Stock '}</ScaledText>}
          {stock === 'nearby' && <ScaledText style={styles.outOfStock}>{'Out of stock at '}</ScaledText>}
          {stock !== 'nearby' && hasLinkingWord && 'at '}
        </ScaledText>
      }
      besideTitle={!isUnavailable && storeLink}
    >
      {!isUnavailable && (
        <ScaledText aria-hidden numberOfLines={isEnlarged ? 2 : 1} style={[styles.bold, tone]}>
          {nearbyText ?? 'Store Pickup & Curbside'}
          {!nearbyText && <ScaledText style={styles.regular}>{' | Home Delivery'}</ScaledText>}
        </ScaledText>
      )}
    </FulfillmentBox>
  );
});

const styles = StyleSheet.create({
  bold: typography.captionBold,
  regular: { fontWeight: FontWeight.Book },
  inactive: { color: palette.mediumVoid },
  inStock: { fontWeight: FontWeight.Bold, color: palette.orvaneGreen },
  outOfStock: { fontWeight: FontWeight.Bold, color: palette.darkRed },
  underlined: { textDecorationLine: 'underline' },
  store: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(4),
    minHeight: boxRowHeight,
  },
  storeText: { flexShrink: 1 },
});
