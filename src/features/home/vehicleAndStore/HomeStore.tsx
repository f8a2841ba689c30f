import type { Store } from '@client/contract/vehicles/store';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getIsDefaultStoreLoading } from '@/core/store/stores';
import { getStoreIcon } from '@/features/search/header/getStoreIcon';
import { scale } from '@/ui/base/scale';
import { HomeCard, HomeCardText } from './HomeCard';
import { HomeStoreStatus } from './HomeStoreStatus';

interface Props {
  openStoreTray: () => void;
  defaultStore: Store | undefined;
  /** Whether the record is loading. The card also waits while the id is. */
  isDefaultStoreLoading: boolean;
}

/** Shows the default store, or asks the shopper to choose one. */
export const HomeStore = memo(function HomeStore({
  openStoreTray,
  defaultStore: store,
  isDefaultStoreLoading,
}: Props) {
  const isIdLoading = useSelector(getIsDefaultStoreLoading);
  const onPress = () => {
    const label = store ? 'store tray' : 'choose a store';
    AnalyticsService.trackGAEvent({ category: EventCategory.Home, action: 'store card', label });
    if (store) openStoreTray();
    else NavigationService.navigate(Routes.StoreLocator({}));
  };
  return (
    <HomeCard
      Icon={getStoreIcon(store)}
      isLoading={isDefaultStoreLoading || isIdLoading}
      title={store ? store.address : 'Please Choose a Store'}
      withPrompt={!store}
      accessibilityHint={store && 'Double tap to see store info screen'}
      onPress={onPress}
    >
      {store && (
        <View style={styles.row}>
          <HomeCardText text={`${store.city}, ${store.state} ${store.zip}`} />
          <HomeStoreStatus store={store} />
        </View>
      )}
    </HomeCard>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: scale(8) } });
