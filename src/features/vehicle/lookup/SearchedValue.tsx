import { StyleSheet } from 'react-native';
import type { VehicleSearchParams } from '@/core/navigation/routeParams';
import { FontWeight } from '@/ui/base/fontFaces';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';

/** What was searched for. A VIN may stand in recordings of the screen, a plate may not. */
export const SearchedValue = ({ searchParams }: { searchParams: VehicleSearchParams }) => (
  <PrivacyWrapper privacy={searchParams.type === 'VIN' ? undefined : 'mask'}>
    <ScaledText style={styles.value}>
      {searchParams.type === 'VIN'
        ? searchParams.vin
        : `${searchParams.state} ${searchParams.licensePlateNumber}`}
    </ScaledText>
  </PrivacyWrapper>
);

const styles = StyleSheet.create({
  value: {
    fontSize: scaleFont(20),
    fontWeight: FontWeight.Bold,
    lineHeight: scale(28),
    color: palette.orvaneVoid,
  },
});
