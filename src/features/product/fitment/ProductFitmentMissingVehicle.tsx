import { StyleSheet } from 'react-native';
import { EventCategory } from '@/core/analytics/EventCategory';
import { trackOnScreens } from '@/features/fulfillment/common/trackOnScreens';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { TextButton } from '@/ui/controls/TextButton';
import { PenIcon } from '@/ui/icons/fulfillmentIcons';
import { CarFrontIcon } from '@/ui/icons/vehicleIcons';
import { fitmentStyles, pencilSize } from './fitmentStyles';

export function ProductFitmentMissingVehicle({ addVehicle }: { addVehicle: () => void }) {
  const press = () => {
    trackOnScreens([EventCategory.ProductList], 'add a vehicle', 'click');
    trackOnScreens([EventCategory.ProductDetail], 'add a vehicle', 'start');
    addVehicle();
  };
  return (
    <TextButton
      accessibilityLabel="Add a Vehicle to check fitment"
      onPress={press}
      style={[fitmentStyles.box, fitmentStyles.row, styles.darkened]}
    >
      <CarFrontIcon width={scale(16)} height={scale(16)} />
      <ScaledText style={[fitmentStyles.title, fitmentStyles.underlined]}>
        Add a Vehicle to Check Fitment
      </ScaledText>
      <PenIcon {...pencilSize} />
    </TextButton>
  );
}

const styles = StyleSheet.create({
  darkened: { borderColor: palette.grayer, backgroundColor: palette.lightGray },
});
