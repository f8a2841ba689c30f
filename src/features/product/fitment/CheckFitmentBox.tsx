import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { PenIcon } from '@/ui/icons/fulfillmentIcons';
import { InfoCircleFilledIcon } from '@/ui/icons/productCardIcons';
import { getProductScreenCategory } from '../card/getProductScreenCategory';
import { BaseCheckFitment, type MissingAttributes } from './BaseCheckFitment';
import { fitmentStyles, pencilSize } from './fitmentStyles';
import { getVehicleDetails } from './ProductFitmentTitle';

export const CheckFitmentBox = memo(function CheckFitmentBox({
  onNavigateAway,
  ...prompt
}: MissingAttributes & { onNavigateAway?: () => void }) {
  const beforePrompt = () => {
    const category = getProductScreenCategory();
    if (category) {
      AnalyticsService.trackGAEvent({
        category,
        action: 'product card fitment information',
        label: 'more fitment information needed',
      });
    }
    onNavigateAway?.();
  };
  return (
    <BaseCheckFitment {...prompt} onPress={beforePrompt} containerStyle={fitmentStyles.box}>
      <View style={fitmentStyles.row}>
        <InfoCircleFilledIcon width={scale(13)} height={scale(13)} />
        <ScaledText numberOfLines={1} style={[fitmentStyles.title, fitmentStyles.underlined]}>
          <ScaledText style={styles.status}>More Fitment Info Needed</ScaledText>
          {` for ${getVehicleDetails(prompt.fitmentVehicle)}`}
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
