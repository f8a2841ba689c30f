import { Image, StyleSheet, View } from 'react-native';
import { useBehaviorSubject } from '@/core/streams/useBehaviorSubject';
import { SplashScreenWrapperModule } from '@/platform/runtime/SplashScreenWrapperModule';
import { palette } from '@/ui/base/palette';

/** A copy of the native launch screen, for when the phone isn't showing it. */
export function Splash() {
  const isRendered = useBehaviorSubject(SplashScreenWrapperModule.isRendered$);
  if (!isRendered) return null;
  return (
    <View
      style={[StyleSheet.absoluteFill, styles.screen]}
      accessibilityLabel="Loading"
      accessibilityRole="progressbar"
    >
      <Image source={require('../../../assets/splash.png')} style={styles.picture} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.orvaneYellow,
  },
  picture: { width: 200, height: 200 },
});
