import { Fragment, type ReactNode } from 'react';

/** Renders the entries of a record's list. They have no ids and never change places, so the position is the key. */
export const renderInOrder = <Entry,>(
  entries: readonly Entry[],
  render: (entry: Entry, index: number) => ReactNode,
) =>
  // biome-ignore lint/suspicious/noArrayIndexKey: see above
  entries.map((entry, index) => <Fragment key={index}>{render(entry, index)}</Fragment>);
