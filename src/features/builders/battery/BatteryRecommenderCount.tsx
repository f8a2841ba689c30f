import type { UserVehicle } from '@client/contract/vehicles/garage';
import { StyleSheet, View } from 'react-native';
import { countOf } from '@/core/texts/countOf';
import { getVehicleName } from '@/features/vehicle/common/vehicleUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

interface Props {
  recommendationsCount: number;
  vehicle: UserVehicle;
}

export function BatteryRecommenderCount({ recommendationsCount: count, vehicle }: Props) {
  return (
    <View accessible style={styles.box}>
      <ScaledText style={styles.line}>
        <ScaledText style={styles.bold}>{countOf(count, 'recommendation')}</ScaledText>
        {'\u00a0for your'}
      </ScaledText>
      <ScaledText style={[styles.line, styles.bold]}>{getVehicleName(vehicle)}</ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    marginHorizontal: scale(16),
    marginBottom: scale(8),
    padding: scale(8),
    borderRadius: scale(8),
    backgroundColor: palette.customLightGreen,
  },
  line: { ...typography.smallDemi, textAlign: 'center' },
  bold: { fontWeight: FontWeight.Bold },
});
