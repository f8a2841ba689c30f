import { Image, ScrollView, StyleSheet } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { tesla } from '@/ui/base/imageAssets';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';

/** The empty state, which explains why to add a vehicle. */
export const EmptyGarage = ({ bundleBuilderType }: { bundleBuilderType?: string }) => (
  <ScrollView contentContainerStyle={styles.column}>
    <Image source={tesla} resizeMode="contain" style={styles.picture} />
    <ScaledText accessibilityRole="header" accessibilityLabel="Your Garage Is Empty" style={styles.title}>
      Your Garage is Empty
    </ScaledText>
    <ScaledText style={styles.text}>
      {bundleBuilderType
        ? `Add a vehicle to be able to continue using the ${bundleBuilderType}.`
        : 'Add a vehicle to narrow your results and find exact fitting parts every time.'}
    </ScaledText>
  </ScrollView>
);

const styles = StyleSheet.create({
  column: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: scale(32),
    paddingBottom: scale(104),
  },
  picture: { width: scale(280), height: scale(160), marginBottom: scale(24) },
  title: {
    marginBottom: scale(8),
    fontSize: scaleFont(22),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(32),
    textAlign: 'center',
    color: palette.orvaneVoid,
  },
  text: { ...typography.body, textAlign: 'center', color: palette.mediumVoid },
});
