import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';

/** About as tall as the title and boxes, so that little moves when the stock arrives. */
export const ProductDefaultFulfillmentSkeleton = ({ shippable }: { shippable: boolean }) => (
  <SkeletonAnimation layout={[styles.title, styles.sameDay, ...(shippable ? [styles.shipping] : [])]} />
);

const styles = StyleSheet.create({
  title: { width: '65%', height: scale(20) },
  sameDay: { height: scale(60) + 2, marginTop: scale(8) },
  shipping: { height: scale(44) + 2, marginTop: scale(8) },
});
