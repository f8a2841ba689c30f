import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale, shadow } from '../base/scale';
import { scaleFont } from '../base/scaleFont';
import { useAppActions } from '../base/useAppActions';
import { TextButton } from '../controls/TextButton';

type Tile = {
  label?: string;
  /** A picture's address. */
  image: string;
  /** The address that a press follows. */
  action?: string;
};

/** A picture that leads somewhere. */
export function TileCard({ onPress, ...tile }: Tile & { onPress?: (tile: Tile) => void }) {
  const { label, image, action } = tile;
  const { createAndExecuteAppAction } = useAppActions();
  const follow = () => {
    onPress?.({ label, image, action });
    createAndExecuteAppAction(action);
  };
  return (
    <TextButton onPress={follow} accessibilityLabel={label} style={styles.card}>
      <Image source={image} contentFit="contain" style={styles.image} />
      {label && (
        <ScaledText numberOfLines={2} style={styles.label}>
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
    paddingHorizontal: scale(8),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
    ...shadow,
  },
  image: { width: scale(80), height: scale(80), marginTop: scale(8) },
  label: {
    marginVertical: scale(4),
    fontSize: scaleFont(14),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(20),
    textAlign: 'center',
    color: palette.orvaneVoid,
  },
});
