import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { OrderFilter } from '@/core/orders/orderPeriods';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { HeaderEyebrow } from '@/ui/screen/HeaderEyebrow';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { OrderHistoryCard } from './OrderHistoryCard';
import { OrdersFilter } from './OrdersFilter';
import { type OrderHistoryItem, useOrderHistory } from './useOrderHistory';

const renderItem = ({ item }: { item: OrderHistoryItem }) => <OrderHistoryCard orderHistoryItem={item} />;

export function UserOrders() {
  const [timePeriod, setTimePeriod] = useState(OrderFilter.PastHalfYear);
  const { entries, count, isLoading, loadMore } = useOrderHistory(timePeriod);
  return (
    <ScreenLayout
      header={
        <>
          <CustomHeader title="Orders" centerTitle />
          <HeaderEyebrow>
            <OrdersFilter
              ordersCount={count}
              filter={timePeriod}
              setFilter={setTimePeriod}
              isLoading={isLoading}
            />
          </HeaderEyebrow>
        </>
      }
    >
      <FlatList
        accessibilityLabel="User Orders List"
        data={entries}
        renderItem={renderItem}
        keyExtractor={(_, index) => String(index)}
        initialNumToRender={10}
        onEndReached={loadMore}
        onEndReachedThreshold={0.01}
        ListHeaderComponent={
          <ActionButton
            color="secondary"
            containerStyle={styles.lookup}
            onPress={() => NavigationService.navigate(Routes.OrderLookup())}
          >
            Order Lookup
          </ActionButton>
        }
        ListFooterComponent={
          isLoading || entries.length > 0 ? (
            <View style={styles.footer}>
              <LoadingIndicator visible={isLoading} />
            </View>
          ) : (
            <NoOrders timePeriod={timePeriod} />
          )
        }
      />
    </ScreenLayout>
  );
}

const NoOrders = ({ timePeriod }: { timePeriod: OrderFilter }) => (
  <View style={styles.empty}>
    <ScaledText accessibilityRole="header" style={styles.headline}>
      {timePeriod === OrderFilter.AllOrders ? 'No Previous Orders' : 'No Orders for These Dates'}
    </ScaledText>
    <ScaledText style={styles.text}>Shop Orvane Auto Parts today</ScaledText>
    <ActionButton fullWidth onPress={() => NavigationService.navigate(Routes.Home())}>
      Shop Now
    </ActionButton>
  </View>
);

const styles = StyleSheet.create({
  lookup: { marginTop: scale(16), marginHorizontal: scale(16), borderRadius: scale(4) },
  footer: { height: scale(60), marginTop: scale(16) },
  empty: { marginTop: scale(64), padding: scale(16) },
  headline: { ...typography.headline, textAlign: 'center' },
  text: { ...typography.body, marginTop: scale(8), marginBottom: scale(16), textAlign: 'center' },
});
