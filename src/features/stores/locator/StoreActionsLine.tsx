import type { Store } from '@client/contract/vehicles/store';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { callPhone } from '@/core/actions/contactUtils';
import type { StoreDetailsOptions } from '@/core/navigation/routeParams';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { PhoneIcon, RightTurnIcon } from '@/ui/icons/storeIcons';
import { openDirections } from '../info/openDirections';
import { actionIconSize } from '../info/storeActionStyles';
import { openStoreDetails } from './openStoreDetails';

interface Props {
  store: Store;
  storeDetailsOptions?: StoreDetailsOptions;
  trackStoreInfoEvent?: () => void;
  trackCallEvent?: () => void;
  trackMapEvent?: () => void;
  /** Called for each of the buttons, after its tracking and before its action. */
  onActionButtonPressed?: () => void;
  storeInfoButtonLabelStyles?: StyleProp<TextStyle>;
  actionIconButtonStyles?: StyleProp<ViewStyle>;
}

/** The buttons under a store in a list: details, call and directions. */
export function StoreActionsLine({
  store,
  storeDetailsOptions,
  trackStoreInfoEvent,
  trackCallEvent,
  trackMapEvent,
  onActionButtonPressed,
  storeInfoButtonLabelStyles,
  actionIconButtonStyles,
}: Props) {
  const minHeight = scale(36) * useFontSizeScaleFactor();
  const { phone, address } = store;
  const press = (track: (() => void) | undefined, act: () => void) => () => {
    track?.();
    onActionButtonPressed?.();
    act();
  };
  return (
    <View style={styles.line}>
      <ActionButton
        color="diminished"
        accessibilityHint={address}
        onPress={press(trackStoreInfoEvent, () => openStoreDetails(store, storeDetailsOptions))}
        containerStyle={[styles.infoButton, { minHeight }]}
        labelStyle={storeInfoButtonLabelStyles}
      >
        Store Info
      </ActionButton>
      {!!phone && (
        <IconButton
          accessibilityLabel="Call Store"
          accessibilityHint={address}
          onPress={press(trackCallEvent, () => callPhone(phone))}
          Icon={<Icon Image={PhoneIcon} imageSize={actionIconSize} />}
          style={[styles.iconButton, actionIconButtonStyles]}
        />
      )}
      <IconButton
        accessibilityLabel="Navigate to Store"
        accessibilityHint={address}
        onPress={press(trackMapEvent, () => openDirections(store))}
        Icon={<Icon Image={RightTurnIcon} imageSize={actionIconSize} />}
        style={[styles.iconButton, actionIconButtonStyles]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', marginBottom: scale(12) },
  infoButton: { flex: 1, paddingVertical: 0 },
  iconButton: {
    width: scale(44),
    height: scale(44),
    marginLeft: scale(10),
    borderRadius: scale(22),
    backgroundColor: palette.lightGray,
  },
});
