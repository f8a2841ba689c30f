import type { Store } from '@client/contract/vehicles/store';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { borderRadius } from '@/ui/controls/CardLayout.styles';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import { StarGrayIcon, StarIcon } from '@/ui/icons/shopIcons';
import { type SelectStore, useSelectStorePress } from './useStoreChoice';

interface Props {
  store: Store;
  isSelectedStore: boolean;
  selectStore: SelectStore;
  /** Rounds the upper corners, for a tab on top of a panel; otherwise the lower ones, for the foot of a card. */
  upward?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Chooses a store, or says that it is the chosen one. */
export function SelectedStoreButton({ store, isSelectedStore, selectStore, upward = false, style }: Props) {
  const select = useSelectStorePress(selectStore, store.id);
  const label = isSelectedStore ? 'Your Store' : 'Select Store';
  return (
    <TextButton
      accessibilityLabel={label}
      disabled={isSelectedStore}
      onPress={select}
      style={[
        styles.button,
        upward ? styles.upward : styles.downward,
        isSelectedStore && styles.selected,
        style,
      ]}
    >
      <Icon Image={isSelectedStore ? StarIcon : StarGrayIcon} imageSize={scale(16)} />
      <ScaledText style={[typography.labelDemi, !isSelectedStore && styles.quietLabel]}>{label}</ScaledText>
    </TextButton>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scale(8),
    height: scale(40),
    backgroundColor: palette.lightGray,
  },
  upward: { borderTopLeftRadius: borderRadius, borderTopRightRadius: borderRadius },
  downward: { borderBottomLeftRadius: borderRadius, borderBottomRightRadius: borderRadius },
  selected: { backgroundColor: palette.orvaneYellow },
  quietLabel: { color: palette.mediumVoid },
});
