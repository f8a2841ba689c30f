import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { useStyles } from '@/ui/base/useStyles';

interface Props {
  /** What the number counts, for screen readers. */
  accessibilityLabel: string;
  label: string;
}

/** A number at the corner of a tab's icon. */
export function Badge({ accessibilityLabel, label }: Props) {
  const { styles } = useStyles(createStyles);
  return (
    <View accessible accessibilityLabel={accessibilityLabel} style={styles.badge}>
      <ScaledText numberOfLines={1} style={styles.label}>
        {label}
      </ScaledText>
    </View>
  );
}

const createStyles = ({ fontSizeScaleFactor }: { fontSizeScaleFactor: number }) => {
  const size = scale(16, fontSizeScaleFactor);
  return StyleSheet.create({
    badge: {
      position: 'absolute',
      top: -scale(2),
      left: scale(20),
      alignItems: 'center',
      justifyContent: 'center',
      minWidth: size,
      height: size,
      paddingHorizontal: scale(4),
      borderRadius: size / 2,
      backgroundColor: palette.orvaneRed,
    },
    label: {
      fontSize: scaleFont(11),
      fontWeight: FontWeight.Bold,
      lineHeight: scale(16),
      color: palette.pure,
    },
  });
};
