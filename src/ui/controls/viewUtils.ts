import { Children, type ReactNode, type RefObject } from 'react';
import type { ScrollView, SectionList } from 'react-native';
import { getScreenHeight } from '../base/screenUtils';

const hidden = {
  accessibilityElementsHidden: true,
  importantForAccessibility: 'no-hide-descendants',
  'aria-hidden': true,
} as const;

/** Spread onto a view, hides it and all it holds from screen readers. In a browser the Tab key passes it by, too. */
export const inaccessible = () => ({ ...hidden, focusable: false });

/** As `inaccessible`, for what nobody can press: in a browser neither it nor what it holds can be reached at all. */
export const inert = () => ({ ...hidden, inert: true });

export const scrollToTop = (ref: RefObject<ScrollView | null>) =>
  ref.current?.scrollTo({ y: 0, animated: true });

/** @public */
export const scrollSectionListToTop = (ref?: RefObject<SectionList | null>) =>
  ref?.current?.scrollToLocation({ sectionIndex: 0, itemIndex: 0, viewOffset: getScreenHeight() });

/** The text that children make up, values among them too (`Add {count}`). Nothing when one of them is an element. */
export const getText = (children: ReactNode) => {
  const parts = Children.toArray(children);
  return parts.length > 0 && parts.every((part) => typeof part !== 'object') ? parts.join('') : undefined;
};
