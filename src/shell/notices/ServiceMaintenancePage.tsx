import { Image } from 'expo-image';
import { memo } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { callCustomerService, customerServiceNumber } from '@/core/actions/contactUtils';
import { serviceMaintenance } from '@/ui/base/imageAssets';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ORVLogo } from '@/ui/icons/brandMarks';
import { useSimpleViewTracking } from '../navigation/useSimpleViewTracking';

/** Replaces the app while the server isn't responding properly. */
export const ServiceMaintenancePage = memo(() => {
  useSimpleViewTracking('ServiceMaintenance');
  return (
    <View style={styles.page}>
      <StatusBar translucent backgroundColor={palette.transparent} barStyle="light-content" />
      <View style={styles.band}>
        <ORVLogo width={scale(133)} height={scale(35)} />
      </View>
      <ScaledText accessibilityRole="header" aria-level={1} style={styles.heading}>
        Ugh, this is frustrating!
      </ScaledText>
      <ScaledText style={styles.text}>
        Sorry about the inconvenience. We hope to be up and running soon.
      </ScaledText>
      <View style={styles.rest}>
        <Image
          accessibilityLabel=""
          source={serviceMaintenance as number}
          contentFit="contain"
          style={styles.picture}
        />
        <ScaledText style={styles.text}>
          {'In the meantime, please visit one of our stores or contact customer care at '}
          <ScaledText accessibilityRole="link" onPress={callCustomerService} style={styles.number}>
            {customerServiceNumber}
          </ScaledText>
          .
        </ScaledText>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.pure },
  band: {
    alignItems: 'center',
    justifyContent: 'center',
    height: scale(124),
    backgroundColor: palette.orvaneBlack,
  },
  heading: {
    ...typography.headline,
    marginTop: scale(32),
    marginHorizontal: scale(16),
    textAlign: 'center',
    color: palette.darkRed,
  },
  text: {
    ...typography.body,
    marginTop: scale(8),
    marginHorizontal: scale(24),
    textAlign: 'center',
  },
  rest: { flex: 1, marginBottom: scale(70) },
  picture: { flex: 1, marginVertical: scale(8) },
  number: { ...typography.body, color: palette.darkBlue, textDecorationLine: 'underline' },
});
