import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { useState } from 'react';
import { Platform, StyleSheet, type TextProps, View } from 'react-native';
import { EventCategory } from '@/core/analytics/EventCategory';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { trackOnScreens } from '@/features/fulfillment/common/trackOnScreens';
import { getShortVehicleName } from '@/features/vehicle/common/vehicleUtils';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { IconButton } from '@/ui/controls/IconButton';
import { TextButton } from '@/ui/controls/TextButton';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { useRowState } from '@/ui/display/useRowState';
import { ChevronDownIcon, ChevronUpIcon } from '@/ui/icons/commonIcons';
import { CheckCircleFilledIcon } from '@/ui/icons/productCardIcons';
import { fitmentStyles } from './fitmentStyles';
import { ProductFitmentDetailedTitle, ProductFitmentTitle } from './ProductFitmentTitle';

interface Props {
  productId?: string;
  fitmentVehicle: FitmentVehicle;
  detailed: boolean;
  fitmentDescriptions?: readonly string[];
  allowManageGarage: boolean;
  manageVehicles: () => void;
}

const COLLAPSED_LINES = 2;
const arrowHitSlop = generateHitSlop(scale(20));

export const ProductExactFit = (props: Props) =>
  props.detailed ? <DetailedExactFit {...props} /> : <CompactExactFit {...props} />;

function CompactExactFit({
  productId,
  fitmentVehicle,
  fitmentDescriptions,
  allowManageGarage,
  manageVehicles,
}: Props) {
  const [isExpanded, setIsExpanded] = useRowState(`fitment ${productId}`, false);
  const [isOverflowing, measurement] = useOverflow();
  const vehicleDetails = getShortVehicleName(fitmentVehicle);
  const Arrow = isExpanded ? ChevronUpIcon : ChevronDownIcon;
  return (
    // The arrow overlays the box instead of being inside it: a screen reader can't reach a button within a
    // button.
    <View>
      <TextButton
        disabled={!allowManageGarage}
        onPress={manageVehicles}
        style={[fitmentStyles.box, styles.box]}
      >
        <View
          accessibilityLabel={`Exact Fit for ${vehicleDetails}`}
          style={[fitmentStyles.row, isOverflowing && styles.besideArrow]}
        >
          <CheckCircleFilledIcon width={scale(16)} height={scale(16)} />
          <ProductFitmentTitle
            fitmentStatus={FitmentStatus.Exact}
            vehicleDetails={vehicleDetails}
            withEditIcon={allowManageGarage}
            style={styles.status}
          />
        </View>
        <ScaledText
          {...measurement}
          numberOfLines={isExpanded ? undefined : COLLAPSED_LINES}
          style={fitmentStyles.note}
        >
          {describe(fitmentDescriptions)}
        </ScaledText>
      </TextButton>
      {isOverflowing && (
        <IconButton
          accessibilityLabel={`${isExpanded ? 'Collapse' : 'Expand'} Fitment Description`}
          hitSlop={arrowHitSlop}
          onPress={() => setIsExpanded(!isExpanded)}
          Icon={<Arrow width={scale(14)} height={scale(8)} />}
          style={styles.arrow}
        />
      )}
    </View>
  );
}

function DetailedExactFit({ fitmentVehicle, fitmentDescriptions, allowManageGarage, manageVehicles }: Props) {
  const changeVehicle = () => {
    trackOnScreens([EventCategory.ProductDetail], 'not your vehicle', 'click');
    manageVehicles();
  };
  return (
    <ProductFitmentDetailedTitle
      fitmentStatus={FitmentStatus.Exact}
      fitmentVehicle={fitmentVehicle}
      titleStyle={styles.status}
    >
      <ScaledText numberOfLines={COLLAPSED_LINES} style={fitmentStyles.note}>
        {describe(fitmentDescriptions)}
      </ScaledText>
      <TouchableBlock
        rounded
        label="Not your vehicle?"
        disabled={!allowManageGarage}
        onPress={changeVehicle}
        style={[fitmentStyles.grayButton, styles.button]}
      />
    </ProductFitmentDetailedTitle>
  );
}

const describe = (descriptions: readonly string[] = []) =>
  descriptions.some(Boolean) ? descriptions.join(',') : 'No Fitment Details Available';

/** Whether the description may be cut off, and the props that measure it. */
function useOverflow(): [boolean, TextProps] {
  const [isOverflowing, setIsOverflowing] = useState(false);
  const lineHeight = fitmentStyles.note.lineHeight * useFontSizeScaleFactor();
  if (Platform.OS === 'web') {
    const fillsLines = (height: number) => Math.round(height / lineHeight) >= COLLAPSED_LINES;
    return [
      isOverflowing,
      { onLayout: ({ nativeEvent }) => setIsOverflowing(fillsLines(nativeEvent.layout.height)) },
    ];
  }
  return [
    isOverflowing,
    { onTextLayout: ({ nativeEvent }) => setIsOverflowing(overflows(nativeEvent.lines)) },
  ];
}

/** Phones report only the lines that they show. On Android the last one holds the ellipsis, on iOS nothing tells. */
const overflows = (lines: readonly { text: string }[]) =>
  Platform.OS === 'android'
    ? lines.length > COLLAPSED_LINES || !!lines.at(-1)?.text.includes('\u2026')
    : lines.length >= COLLAPSED_LINES;

const styles = StyleSheet.create({
  box: { paddingHorizontal: scale(10) },
  besideArrow: { marginRight: scale(28) },
  status: { color: palette.customDarkGreen },
  arrow: { position: 'absolute', top: scale(7), right: scale(7), width: scale(24), height: scale(24) },
  button: { ...ownSize, marginVertical: scale(16) },
});
