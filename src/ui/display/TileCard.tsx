import { StyleSheet } from 'react-native';
import { nameByAddress } from '@/core/texts/nameByAddress';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale, shadow } from '../base/scale';
import { typography } from '../base/typography';
import { useAppActions } from '../base/useAppActions';
import { TextButton } from '../controls/TextButton';
import { RemoteImage } from './RemoteImage';

type Tile = {
  label?: string;
  /** A picture's address. */
  image: string;
  /** The address that a press follows. */
  action?: string;
};

/** The tile's width is fixed: any larger, and a word like "Headlights" breaks in two. */
const maxFontSizeScaleFactor = 1.25;

/** A picture tile that acts as a link. */
export function TileCard({ onPress, ...tile }: Tile & { onPress?: (tile: Tile) => void }) {
  const { label, image, action } = tile;
  const { createAndExecuteAppAction } = useAppActions();
  const follow = () => {
    onPress?.({ label, image, action });
    createAndExecuteAppAction(action);
  };
  return (
    <TextButton onPress={follow} accessibilityLabel={label || nameByAddress(action)} style={styles.card}>
      <RemoteImage uri={image} style={styles.image} />
      {!!label && (
        <ScaledText numberOfLines={2} maxFontSizeScaleFactor={maxFontSizeScaleFactor} style={styles.label}>
          {label}
        </ScaledText>
      )}
    </TextButton>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(108),
    minHeight: scale(142),
    paddingHorizontal: scale(4),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
    ...shadow,
  },
  image: { width: scale(80), height: scale(80), marginTop: scale(8) },
  label: { ...typography.smallDemi, marginBottom: scale(4), textAlign: 'center' },
});
