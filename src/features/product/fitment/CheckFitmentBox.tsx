import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getShortVehicleName } from '@/features/vehicle/common/vehicleUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { PenIcon } from '@/ui/icons/fulfillmentIcons';
import { InfoCircleFilledIcon } from '@/ui/icons/productCardIcons';
import { BaseCheckFitment, type MissingAttributes } from './BaseCheckFitment';
import { fitmentStyles, pencilSize } from './fitmentStyles';
import { useTitleLines } from './ProductFitmentTitle';

const gaEvent = { action: 'product card fitment information', label: 'more fitment information needed' };

export const CheckFitmentBox = memo(function CheckFitmentBox(prompt: MissingAttributes) {
  const titleLines = useTitleLines();
  return (
    <BaseCheckFitment {...prompt} gaEvent={gaEvent} containerStyle={fitmentStyles.box}>
      <View style={fitmentStyles.row}>
        <InfoCircleFilledIcon width={scale(13)} height={scale(13)} />
        <ScaledText numberOfLines={titleLines} style={[fitmentStyles.title, fitmentStyles.underlined]}>
          <ScaledText style={styles.status}>More Fitment Info Needed</ScaledText>
          {` for ${getShortVehicleName(prompt.fitmentVehicle)}`}
        </ScaledText>
        <PenIcon {...pencilSize} />
      </View>
      <ScaledText style={fitmentStyles.note}>
        To ensure you have the exact fit product for your vehicle, we just need to check the fitment below.
      </ScaledText>
    </BaseCheckFitment>
  );
});

const styles = StyleSheet.create({ status: { fontWeight: FontWeight.Demi, color: palette.darkBlue } });
