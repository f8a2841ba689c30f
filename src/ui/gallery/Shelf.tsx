import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';

/** One state of a component, with its name above. */
export function Shelf({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.shelf}>
      <ScaledText style={styles.title} maxFontSizeScaleFactor={1}>
        {title}
      </ScaledText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  shelf: { gap: 8, marginBottom: 24 },
  title: { fontSize: 12, fontWeight: '600', color: palette.mediumVoid },
});
