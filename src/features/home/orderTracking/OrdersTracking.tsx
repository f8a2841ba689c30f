/*
 * Feeds the stored list of dismissed order ids to loadData and shows the order that comes back.
 * The same call hands the loader two callbacks, one for the reload flag and one for cleaning up
 * old dismissals.
 */
import { memo, useState } from 'react';
import { useSelector } from 'react-redux';
import { getDismissedOrderIds } from '@/core/store/statusTracking';
import { useActions } from '@/core/store/useActions';
import { useObservable } from '@/core/streams/useObservable';
import { cleanupPastOrderDismissals } from '@/core/thunks/statusTrackingActions';
import { loadData } from './loadData';
import { StatusCard } from './StatusCard';

const actions = { cleanupPastOrderDismissals };

/** Follows a signed-in user's latest order. Renders nothing until it is loaded, without one, or after a failure. */
export const OrdersTracking = memo(function OrdersTracking() {
  const store = useActions(actions);
  const dismissedIds = useSelector(getDismissedOrderIds);
  // loadData sets this to true for a new list of dismissals, and back to false on a result or an
  // error.
  const [isReloading, setIsReloading] = useState(false);
  const { data } = useObservable(
    (dismissedIds$) => loadData(dismissedIds$, setIsReloading, store.cleanupPastOrderDismissals),
    [dismissedIds],
  );
  if (!data?.orderInfo) return null;
  return <StatusCard orderInfo={data.orderInfo} stores={data.stores} loading={isReloading} />;
});
