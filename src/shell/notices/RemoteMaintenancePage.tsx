import { Image } from 'expo-image';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { LinkingService } from '@/core/actions/LinkingService';
import { logger } from '@/core/api/logger';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { getSource } from '@/core/store/config';
import { FontWeight } from '@/ui/base/fontFaces';
import { remoteMaintenance } from '@/ui/base/imageAssets';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { ORVIcon } from '@/ui/icons/brandMarks';
import { MaintenanceIcon } from '@/ui/icons/supportIcons';
import { useSimpleViewTracking } from '../navigation/useSimpleViewTracking';

const explanation = "We're performing scheduled maintenance. We should be back online shortly.";

/** Replaces the app while the retailer has announced maintenance. */
export function RemoteMaintenancePage() {
  useSimpleViewTracking('RemoteMaintenance');
  const canVisitWebsite = useFlag<boolean>(LaunchDarklyFlags.EnableVisitTheWebsiteMaintenance, false);
  const website = useSelector(getSource);
  const visitWebsite = () => {
    LinkingService.openUrl(website).catch((error) => logger.warn('Error opening the website', error));
  };
  return (
    <View style={styles.page}>
      <StatusBar translucent backgroundColor={palette.transparent} barStyle="light-content" />
      <Image
        accessibilityLabel=""
        source={remoteMaintenance as number}
        contentFit="cover"
        contentPosition="bottom"
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.column}>
        <MaintenanceIcon width={scale(48)} height={scale(48)} />
        <ScaledText accessibilityRole="header" aria-level={1} style={styles.heading}>
          {"We'll Be Right Back!"}
        </ScaledText>
        <ScaledText style={styles.text}>
          {canVisitWebsite ? `${explanation} Until then please visit the website` : explanation}
        </ScaledText>
        {canVisitWebsite && (
          <ActionButton onPress={visitWebsite} containerStyle={styles.button}>
            Visit the Website
          </ActionButton>
        )}
      </View>
      <View style={styles.flag}>
        <ORVIcon width={scale(50)} height={scale(50)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.orvaneBlack },
  // The car is in the lower part of the picture.
  column: { flex: 7, alignItems: 'center', justifyContent: 'center', paddingHorizontal: scale(24) },
  heading: {
    marginTop: scale(16),
    fontSize: scaleFont(28),
    fontWeight: FontWeight.Bold,
    lineHeight: scale(36),
    textAlign: 'center',
    color: palette.pure,
  },
  text: { ...typography.body, marginTop: scale(8), textAlign: 'center', color: palette.pure },
  button: { width: scale(343), marginTop: scale(24) },
  flag: { flex: 3, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: scale(15) },
});
