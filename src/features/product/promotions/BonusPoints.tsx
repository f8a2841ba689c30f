import { useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { logger } from '@/core/api/logger';
import { scale } from '@/ui/base/scale';
import {
  BonusPoints0,
  BonusPoints1,
  BonusPoints2,
  BonusPoints3,
  BonusPoints4,
  BonusPoints5,
  BonusPoints6,
  BonusPoints7,
  BonusPoints8,
  BonusPoints9,
  BonusPointsLogo,
  BonusPointsTimes,
  VelmoraLogo,
} from '@/ui/icons/bonusPointsIcons';
import type { IconImage } from '@/ui/icons/drawIcon';

type Size = { width: number; height: number };

interface Props {
  /** Such as "2x" or "500". */
  points?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** The size of each character. All three sizes default to those on a product card. */
  pointsProps?: Size;
  velmoraLogoProps?: Size;
  bonusPointsLogoProps?: Size;
}

const vlBonusPointsDigitWidth = scale(12);
const vlBonusPointsDigitHeight = scale(20);
const vlLogoWidth = scale(97);
const vlLogoHeight = scale(20);
const vlBonusPointsLogoWidth = scale(38);
const vlBonusPointsLogoHeight = scale(20);

const pictures: Partial<Record<string, IconImage>> = {
  0: BonusPoints0,
  1: BonusPoints1,
  2: BonusPoints2,
  3: BonusPoints3,
  4: BonusPoints4,
  5: BonusPoints5,
  6: BonusPoints6,
  7: BonusPoints7,
  8: BonusPoints8,
  9: BonusPoints9,
  x: BonusPointsTimes,
  X: BonusPointsTimes,
};

/** The loyalty programme's bonus points on a product; renders nothing without any. */
export function BonusPoints({
  points,
  containerStyle,
  pointsProps = { width: vlBonusPointsDigitWidth, height: vlBonusPointsDigitHeight },
  velmoraLogoProps = { width: vlLogoWidth, height: vlLogoHeight },
  bonusPointsLogoProps = { width: vlBonusPointsLogoWidth, height: vlBonusPointsLogoHeight },
}: Props) {
  useEffect(() => {
    for (const character of points ?? '') {
      if (!pictures[character]) logger.error(`Missing asset for ${character}`);
    }
  }, [points]);
  if (!points) return null;

  const amount = /x$/i.test(points) ? `${points.slice(0, -1)} times` : `${points} `;
  return (
    <View
      accessible
      role="img"
      accessibilityLabel={`${amount} Velmora Bonus Points`}
      style={[styles.row, containerStyle]}
    >
      <VelmoraLogo {...velmoraLogoProps} />
      <View style={styles.characters}>
        {[...points].map((character, index) => {
          const Picture = pictures[character];
          // biome-ignore lint/suspicious/noArrayIndexKey: characters repeat and never move
          return Picture && <Picture key={index} {...pointsProps} />;
        })}
      </View>
      <BonusPointsLogo {...bonusPointsLogoProps} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: scale(8) },
  characters: { flexDirection: 'row', gap: scale(1), marginLeft: scale(4), marginRight: scale(2) },
});
