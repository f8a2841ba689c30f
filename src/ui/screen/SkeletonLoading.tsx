import { memo, type ReactElement, type ReactNode } from 'react';

interface Props {
  isLoading: boolean;
  skeleton: ReactElement;
  children?: ReactNode;
}

/** Shows a placeholder in the shape of what is loading. The first skeleton is kept until loading ends. */
export const SkeletonLoading = memo(
  ({ isLoading, skeleton, children }: Props) => (isLoading ? skeleton : children),
  (before, now) =>
    (before.isLoading && now.isLoading) ||
    (before.isLoading === now.isLoading &&
      before.children === now.children &&
      before.skeleton === now.skeleton),
);
