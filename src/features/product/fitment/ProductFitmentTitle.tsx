import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { getShortVehicleName } from '@/features/vehicle/common/vehicleUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { PenIcon } from '@/ui/icons/fulfillmentIcons';
import { DarkCarIcon } from '@/ui/icons/vehicleIcons';
import { fitmentStyles, pencilSize } from './fitmentStyles';

const wording: Record<FitmentStatus, { label: string; connector: string }> = {
  [FitmentStatus.Exact]: { label: FitmentStatus.Exact, connector: 'for ' },
  [FitmentStatus.DoesNotFit]: { label: "Doesn't Fit", connector: 'your ' },
  [FitmentStatus.Partial]: { label: FitmentStatus.Partial, connector: '' },
};

/** Enlarged text gets a second line: on one, a small phone would cut off the vehicle's model. */
export const useTitleLines = () => (useFontSizeScaleFactor() > 1 ? 2 : 1);

interface TitleProps {
  fitmentStatus: FitmentStatus;
  vehicleDetails: string;
  detailed?: boolean;
  withEditIcon?: boolean;
  /** Applies to the status label alone. */
  style?: StyleProp<TextStyle>;
}

/** A title such as "Exact Fit for 2014 Accord". It belongs in a row, where a pencil may follow it. */
export const ProductFitmentTitle = memo(function ProductFitmentTitle({
  fitmentStatus,
  vehicleDetails,
  detailed,
  withEditIcon,
  style,
}: TitleProps) {
  const { label, connector } = wording[fitmentStatus];
  const lines = useTitleLines();
  const isEditable = withEditIcon && !detailed;
  return (
    <>
      <ScaledText
        numberOfLines={lines}
        style={[
          fitmentStyles.title,
          styles.title,
          detailed && typography.bodyDemi,
          isEditable && fitmentStyles.underlined,
        ]}
      >
        <ScaledText style={[styles.label, style]}>{`${label} `}</ScaledText>
        <ScaledText style={fitmentStyles.book}>{connector}</ScaledText>
        {vehicleDetails}
      </ScaledText>
      {isEditable && <PenIcon {...pencilSize} />}
    </>
  );
});

interface DetailedTitleProps extends Pick<TitleProps, 'fitmentStatus' | 'withEditIcon'> {
  fitmentVehicle: FitmentVehicle;
  titleStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
}

/** The heading of the large fitment views, with the vehicle's engine. */
export function ProductFitmentDetailedTitle({
  fitmentVehicle,
  titleStyle,
  children,
  ...title
}: DetailedTitleProps) {
  return (
    <View>
      <DarkCarIcon width={scale(27)} height={scale(27)} />
      <ProductFitmentTitle
        {...title}
        detailed
        vehicleDetails={getShortVehicleName(fitmentVehicle)}
        style={titleStyle}
      />
      <ScaledText style={styles.engine}>{fitmentVehicle.engine}</ScaledText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { maxWidth: scale(250) },
  label: { fontWeight: FontWeight.Demi },
  engine: { ...typography.captionDemi, color: palette.mediumVoid },
});
