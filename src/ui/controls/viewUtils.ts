import { Children, type ReactNode, type RefObject } from 'react';
import type { ScrollView } from 'react-native';

const hidden = {
  accessibilityElementsHidden: true,
  importantForAccessibility: 'no-hide-descendants',
  'aria-hidden': true,
} as const;

/**
 * Spread onto a view to hide it and its children from screen readers. In a browser the Tab key skips it too.
 */
export const inaccessible = () => ({ ...hidden, focusable: false });

/**
 * Like `inaccessible`, for non-interactive views: in a browser neither the view nor its children can be reached. Pass
 * false while it shows: if the props came and went, phones would move the content out of the view and back, and a field in it
 * would lose the keyboard. So any view that hides, dims or clips its content only at times is `collapsable={false}`.
 */
export const inert = (isInert: boolean) => ({
  collapsable: false,
  ...(isInert && { ...hidden, inert: true }),
});

export const scrollToTop = (ref: RefObject<ScrollView | null>) =>
  ref.current?.scrollTo({ y: 0, animated: true });

/** Joins text children, including values (`Add {count}`). Returns undefined if any child is an element. */
export const getText = (children: ReactNode) => {
  const parts = Children.toArray(children);
  return parts.length > 0 && parts.every((part) => typeof part !== 'object') ? parts.join('') : undefined;
};
