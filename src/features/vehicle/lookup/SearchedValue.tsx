import { StyleSheet } from 'react-native';
import type { VehicleSearchParams } from '@/core/navigation/routeParams';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { ScaledText } from '@/ui/base/ScaledText';
import { typography } from '@/ui/base/typography';

/** Shows the searched VIN or plate. Plates are masked in session recordings. */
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
  value: typography.title,
});
