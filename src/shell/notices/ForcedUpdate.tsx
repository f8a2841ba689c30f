import { StatusBar, StyleSheet, View } from 'react-native';
import { redirectToAppStore } from '@/core/actions/contactUtils';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { UpdateIcon } from '@/ui/icons/supportIcons';
import { SafeAreaLayout } from '@/ui/modals/SafeAreaLayout';
import { statusBarBackground } from '@/ui/screen/BaseHeaderLayout.styles';
import { useSimpleViewTracking } from '../navigation/useSimpleViewTracking';

/** Replaces the app when its version is too old for the server. */
export function ForcedUpdate() {
  useSimpleViewTracking('ForcedUpdate');
  return (
    <SafeAreaLayout>
      <StatusBar backgroundColor={statusBarBackground} barStyle="dark-content" />
      <View style={styles.column}>
        <View style={styles.seal}>
          <UpdateIcon width={scale(40)} height={scale(40)} />
        </View>
        <ScaledText accessibilityRole="header" aria-level={1} style={styles.heading}>
          Time to Update
        </ScaledText>
        <ScaledText style={styles.text}>
          We added some new features and fixed a few bugs to make your experience as smooth as possible.
        </ScaledText>
        <View style={styles.button}>
          <TouchableBlock
            rounded
            label="Install Updates"
            accessibilityLabel="Update Application Button"
            onPress={redirectToAppStore}
          />
        </View>
      </View>
    </SafeAreaLayout>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: scale(16) },
  seal: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(88),
    height: scale(88),
    borderRadius: scale(44),
    backgroundColor: palette.orvaneYellow,
  },
  heading: { ...typography.headline, marginTop: scale(24), textAlign: 'center' },
  text: { ...typography.body, marginTop: scale(8), marginBottom: scale(32), textAlign: 'center' },
  button: { width: scale(343), height: scale(48) },
});
