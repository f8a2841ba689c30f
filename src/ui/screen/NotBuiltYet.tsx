import { useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { CustomHeader } from './CustomHeader';
import { ScreenLayout } from './ScreenLayout';

/** Stands in for a screen that is still to be built: says so, and leads back. */
export function NotBuiltYet() {
  const { name } = useRoute();
  return (
    <ScreenLayout header={<CustomHeader title={name} centerTitle />} style={{ container: styles.screen }}>
      <View style={styles.body}>
        <ScaledText style={styles.message}>This screen is not built yet.</ScaledText>
      </View>
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.slightGray },
  body: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: scale(24) },
  message: { ...typography.label, textAlign: 'center', color: palette.mediumVoid },
});
