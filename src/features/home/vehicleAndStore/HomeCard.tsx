import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { type StyleSetting, useStyles } from '@/ui/base/useStyles';
import { TextButton } from '@/ui/controls/TextButton';
import type { IconImage } from '@/ui/icons/drawIcon';
import { SkeletonLoading } from '@/ui/screen/SkeletonLoading';
import { cardFrame, getContainerMinHeight } from './HomeCard.styles';
import { HomeCardSkeleton } from './HomeCardSkeleton';

interface Props {
  Icon: IconImage;
  isLoading: boolean;
  title: string;
  /** The second line. */
  children?: string | ReactElement;
  onPress: () => void;
  /** Highlights a card that asks for a choice. */
  withPrompt?: boolean;
  accessibilityHint?: string;
}

/** The frame of the store card and the vehicle card. */
export function HomeCard({
  Icon,
  isLoading,
  title,
  children,
  onPress,
  withPrompt = false,
  accessibilityHint,
}: Props) {
  const { styles } = useStyles(constructStyles);
  return (
    <SkeletonLoading isLoading={isLoading} skeleton={<HomeCardSkeleton />}>
      <TextButton
        onPress={onPress}
        accessibilityHint={accessibilityHint}
        style={[styles.card, withPrompt && styles.prompt]}
      >
        <Icon width={scale(52)} height={scale(44)} />
        <View style={styles.texts}>
          <ScaledText numberOfLines={children ? 1 : 2} style={[styles.title, !children && styles.loneTitle]}>
            {title}
          </ScaledText>
          {typeof children === 'string' ? <HomeCardText text={children} /> : children}
        </View>
      </TextButton>
    </SkeletonLoading>
  );
}

/** The text of a card's second line. */
export const HomeCardText = ({ text }: { text: string }) => (
  <ScaledText numberOfLines={1} style={secondLine}>
    {text}
  </ScaledText>
);

const secondLine = { ...typography.caption, flexShrink: 1, fontWeight: FontWeight.Book };

const constructStyles = ({ fontSizeScaleFactor }: StyleSetting) =>
  StyleSheet.create({
    card: { ...cardFrame, minHeight: getContainerMinHeight(fontSizeScaleFactor) },
    prompt: { backgroundColor: palette.orvaneYellow },
    texts: { flex: 1, paddingVertical: scale(4) },
    title: { ...typography.bodyDemi, color: palette.neutralGray },
    loneTitle: { lineHeight: scale(fontSizeScaleFactor > 1.25 ? 18 : 24) },
  });
