import { StyleSheet } from 'react-native';
import { parseUrl } from '@/core/texts/parseUrl';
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

/** A picture that leads somewhere. */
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
      {label && (
        <ScaledText numberOfLines={2} style={styles.label}>
          {label}
        </ScaledText>
      )}
    </TextButton>
  );
}

/** Names a tile that is only a picture by the last words in its path: "/brands/kestrel-grip/12" is "kestrel grip". */
function nameByAddress(action = ''): string {
  const segments = parseUrl(action).pathName.split('/').reverse();
  const words = segments.find((segment) => /^[a-z][a-z-]+$/i.test(segment));
  return words?.replaceAll('-', ' ') ?? 'Open link';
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
  label: { ...typography.smallDemi, marginVertical: scale(4), textAlign: 'center' },
});
