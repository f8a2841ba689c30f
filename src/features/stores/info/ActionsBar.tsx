import type { Store } from '@client/contract/vehicles/store';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { scale } from '@/ui/base/scale';
import { CallPhoneButton } from './CallPhoneButton';
import { OpenMapButton } from './OpenMapButton';

interface Props {
  store: Store;
  hideLabels?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  onCallClick?: () => void;
  onDirectionsClick?: () => void;
}

/** A store's call and directions buttons, side by side. */
export const ActionsBar = ({
  store,
  hideLabels,
  containerStyle,
  buttonStyle,
  onCallClick,
  onDirectionsClick,
}: Props) => (
  <View style={[styles.bar, containerStyle]}>
    {!!store.phone && (
      <CallPhoneButton phone={store.phone} hideLabel={hideLabels} onClick={onCallClick} style={buttonStyle} />
    )}
    <OpenMapButton store={store} hideLabel={hideLabels} onClick={onDirectionsClick} style={buttonStyle} />
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(12),
    paddingHorizontal: scale(12),
    paddingBottom: scale(12),
  },
});
