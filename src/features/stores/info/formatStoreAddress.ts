import type { Store } from '@client/contract/vehicles/store';

/** A store's address in one line: "1 Main St, Raleigh, NC 27601". */
export const formatStoreAddress = ({ address, city, state, zip }: Store) =>
  `${address}, ${city}, ${state} ${zip}`;
