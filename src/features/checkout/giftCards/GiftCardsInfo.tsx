import { Image, StyleSheet } from 'react-native';
import { giftCard } from '@/ui/base/imageAssets';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { commonStyles } from '@/ui/display/commonStyles';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';

/** The page that explains gift cards: a screen of its own, or the content of a modal. */
export function GiftCardsInfo({ onBackButtonPress }: { onBackButtonPress?: () => void }) {
  return (
    <ScreenLayout
      withScrollView
      style={{ container: commonStyles.pureBackground, scrollViewContent: styles.content }}
      header={<CustomHeader title="Gift Card Information" onBackButtonPress={onBackButtonPress} />}
    >
      <ScaledText accessibilityRole="header" style={styles.title}>
        Gift Cards
      </ScaledText>
      <ScaledText style={styles.text}>
        An Orvane Auto Parts Gift Card is the perfect gift for the "Do-it-Yourselfer". Buy your gift cards
        online or purchase them at any of our Orvane Auto Parts stores.
      </ScaledText>
      <Image aria-hidden source={giftCard} resizeMode="contain" style={styles.picture} />
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: scale(16), paddingBottom: scale(16) },
  title: { ...typography.title, marginTop: scale(24), marginBottom: scale(8) },
  text: { ...typography.body, color: palette.mediumVoid },
  picture: { alignSelf: 'center', width: scale(343), height: scale(212), marginTop: scale(12) },
});
