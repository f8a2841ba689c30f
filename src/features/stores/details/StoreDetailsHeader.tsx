import type { Store } from '@client/contract/vehicles/store';
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getPreviousRouteName } from '@/core/navigation/routeStack';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { LocationIcon } from '@/ui/icons/mapIcons';
import { CustomHeader } from '@/ui/screen/CustomHeader';

/** The store's number, and a shortcut to the store locator: back to its results, if they led here. */
export function StoreDetailsHeader({ store }: { store?: Store }) {
  const navigation = useNavigation();
  const openStoreLocator = () => {
    const previous = getPreviousRouteName(navigation.getState()?.routes ?? []);
    if (previous === 'StoreLocator') navigation.goBack();
    else NavigationService.navigate(Routes.StoreLocator({}));
  };
  return (
    <CustomHeader
      title={`Store ${store?.id ?? ''}`}
      titleStyle={styles.title}
      centerTitle
      rightComponent={
        <IconButton
          accessibilityLabel="Navigate to Stores Screen"
          onPress={openStoreLocator}
          Icon={<Icon Image={LocationIcon} imageWidth={scale(16)} imageHeight={scale(20)} />}
          style={styles.locatorButton}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  title: { ...typography.bodyBold, color: palette.darkVoid },
  locatorButton: { paddingVertical: scale(14), paddingLeft: scale(16), paddingRight: scale(6) },
});
