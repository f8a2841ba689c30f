import type { Store } from '@client/contract/vehicles/store';
import { StyleSheet } from 'react-native';
import type { Observable } from 'rxjs';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { ActionButton } from '@/ui/controls/ActionButton';
import { BottomRegularTray } from '@/ui/modals/BottomRegularTray';

type StoreTrayProps = {
  isVisible: boolean;
  hideTray: () => void;
  selectedStore?: Store;
  selectStore: (storeId: string) => Observable<unknown>;
  goToStoreLocator: () => void;
};

/** Shows the selected store and leads to others. */
export function StoreTray({ isVisible, hideTray, selectedStore, goToStoreLocator }: StoreTrayProps) {
  return (
    <BottomRegularTray
      isVisible={isVisible}
      hideTray={hideTray}
      title="Select Your Store"
      contentStyle={styles.content}
    >
      {selectedStore && (
        <ScaledText style={styles.store}>
          {`${selectedStore.name} - ${selectedStore.id}\n${selectedStore.address}, ${selectedStore.city}`}
        </ScaledText>
      )}
      <ActionButton
        onPress={() => {
          hideTray();
          goToStoreLocator();
        }}
      >
        Store Finder
      </ActionButton>
    </BottomRegularTray>
  );
}

const styles = StyleSheet.create({
  content: { gap: scale(16), paddingVertical: scale(8) },
  store: { fontSize: scaleFont(16), lineHeight: scale(24), color: palette.orvaneVoid },
});
