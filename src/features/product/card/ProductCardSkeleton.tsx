import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getIsGarageEmpty } from '@/core/store/garage';
import { scale } from '@/ui/base/scale';
import { ScreenType } from '@/ui/base/screenUtils';
import { useStyles } from '@/ui/base/useStyles';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';
import { productCardFrame } from './productCardFrame';

/** The outline of a product card that is still loading. */
export function ProductCardSkeleton() {
  const { styles } = useStyles(constructStyles);
  const isGarageEmpty = useSelector(getIsGarageEmpty);
  const { name, partNumber, rating, delivery, discount } = styles;
  return (
    <View style={[productCardFrame, styles.card]}>
      <View style={styles.row}>
        <SkeletonAnimation layout={[styles.picture]} />
        <SkeletonAnimation
          layout={[name, name, partNumber, rating, delivery, discount]}
          containerStyle={styles.texts}
        />
      </View>
      {isGarageEmpty && <SkeletonAnimation layout={[styles.vehicle]} />}
      <SkeletonAnimation layout={[styles.price, styles.button]} containerStyle={styles.priceRow} />
    </View>
  );
}

function constructStyles({ screenType }: { screenType: ScreenType }) {
  const isBig = screenType === ScreenType.BIG;
  const block = (width: number, height: number) =>
    ({ width: scale(width), maxWidth: '100%', height: scale(height) }) as const;
  const wide = (width: number, height: number) => block(isBig ? width + 375 : width, height);
  return StyleSheet.create({
    card: { gap: scale(8), padding: scale(8) },
    row: { flexDirection: 'row', gap: scale(8) },
    picture: block(112, 112),
    texts: { flex: 1, gap: scale(6) },
    name: wide(180, 18),
    partNumber: block(isBig ? 220 : 130, 14),
    rating: block(isBig ? 220 : 130, 18),
    delivery: wide(120, 18),
    discount: wide(180, 36),
    vehicle: wide(325, 45),
    priceRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
    price: block(80, 35),
    button: block(110, 45),
  });
}
