import type { Store } from '@client/contract/vehicles/store';
import { StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { StoreDetailsOptions } from '@/core/navigation/routeParams';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { LocationIcon } from '@/ui/icons/mapIcons';
import { CustomHeader } from '@/ui/screen/CustomHeader';

interface Props {
  store?: Store;
  /** Passed back to the locator, whose params are replaced when it is opened again. */
  storeDetailsOptions?: StoreDetailsOptions;
}

/** The store's number, and a shortcut to the store locator. */
export const StoreDetailsHeader = ({ store, storeDetailsOptions }: Props) => (
  <CustomHeader
    title={`Store ${store?.id ?? ''}`}
    titleStyle={styles.title}
    centerTitle
    rightComponent={
      <IconButton
        accessibilityLabel="Navigate to Stores Screen"
        onPress={() =>
          NavigationService.navigate(Routes.StoreLocator(storeDetailsOptions ? { storeDetailsOptions } : {}))
        }
        Icon={<Icon Image={LocationIcon} imageWidth={scale(16)} imageHeight={scale(20)} />}
        style={styles.locatorButton}
      />
    }
  />
);

const styles = StyleSheet.create({
  title: { ...typography.bodyBold, color: palette.darkVoid },
  locatorButton: { paddingVertical: scale(14), paddingLeft: scale(16), paddingRight: scale(6) },
});
