import { useMemo } from 'react';
import type { CheckoutSession } from '../common/CheckoutSession';
import { createLineActions } from './createLineActions';
import { createProductActions } from './createProductActions';

/** The actions on cart lines and on offered products. They never change, so no card renders for them. */
export const useCartItemActions = (session: CheckoutSession) =>
  useMemo(
    () => ({ lineActions: createLineActions(session), productActions: createProductActions(session) }),
    [session],
  );
