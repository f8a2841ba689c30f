import { memo, useState } from 'react';
import { Image, StatusBar, StyleSheet, View } from 'react-native';
import { brandedHero } from '@/ui/base/imageAssets';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { ORVLogo } from '@/ui/icons/brandMarks';
import { statusBarBackground } from '@/ui/screen/BaseHeaderLayout.styles';

/** The branded picture at the top of the home screen. */
export const HomeHeader = memo(function HomeHeader() {
  const [hasLoaded, setHasLoaded] = useState(false);
  return (
    <View style={styles.hero}>
      <StatusBar
        backgroundColor={hasLoaded ? statusBarBackground : palette.black}
        barStyle={hasLoaded ? 'dark-content' : 'default'}
      />
      <Image
        aria-hidden
        testID="home_hero"
        source={brandedHero}
        fadeDuration={0}
        onLoad={() => setHasLoaded(true)}
        style={styles.picture}
      />
      <View
        accessible
        accessibilityRole="header"
        aria-level={1}
        accessibilityLabel="Orvane Auto Parts"
        style={styles.logo}
      >
        <ORVLogo width={scale(104)} height={scale(24)} color={palette.orvaneBlack} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  hero: {
    alignItems: 'center',
    height: scale(90),
    overflow: 'hidden',
    borderBottomLeftRadius: scale(8),
    borderBottomRightRadius: scale(8),
    backgroundColor: palette.orvaneYellow,
  },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  logo: { marginVertical: scale(16) },
});
