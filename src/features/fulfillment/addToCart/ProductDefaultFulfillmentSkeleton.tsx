import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';

/** As tall as the title and boxes on most phones, so that nothing moves when the stock arrives. */
export const ProductDefaultFulfillmentSkeleton = ({ shippable }: { shippable: boolean }) => (
  <SkeletonAnimation layout={[styles.title, styles.box, ...(shippable ? [styles.box] : [])]} />
);

const styles = StyleSheet.create({
  title: { width: '65%', height: scale(20) },
  box: { height: scale(60) + 2, marginTop: scale(8) },
});
