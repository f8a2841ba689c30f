import { Fragment } from 'react';
import { Divider } from '@/ui/display/Divider';
import type { DeliveryGroup } from './deliveryGroups';
import { type DeliveryGroupOptions, OrderDeliveryGroup } from './OrderDeliveryGroup';

export const OrderItemsList = ({ groups, ...options }: DeliveryGroupOptions & { groups: DeliveryGroup[] }) =>
  groups.map((group, index) => (
    <Fragment key={group.store?.storeId ?? group.fulfillmentMode}>
      {index > 0 && <Divider />}
      <OrderDeliveryGroup group={group} {...options} />
    </Fragment>
  ));
