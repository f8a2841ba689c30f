import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { ScaledText } from '../base/ScaledText';
import { inaccessible } from '../controls/viewUtils';

interface Props {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  bulletStyle?: StyleProp<TextStyle>;
  /** Inserted on both sides of the bullet. */
  delimiter?: string;
}

/** A piece of content after a bullet. */
export function BulletRow({ children, style, bulletStyle, delimiter = '' }: Props) {
  return (
    <View style={[styles.row, style]}>
      <ScaledText {...inaccessible()} style={[bulletStyle, styles.bullet]}>
        {`${delimiter}•${delimiter}`}
      </ScaledText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' }, bullet: { flexShrink: 0 } });
