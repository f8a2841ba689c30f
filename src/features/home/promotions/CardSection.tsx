import type { ReactElement, Ref } from 'react';
import { type ListRenderItem, StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { homeScreenComponentBottomOffset, homeScreenComponentTopOffset, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Carousel, type CarouselHandle } from '@/ui/display/Carousel';
import { SkeletonLoading } from '@/ui/screen/SkeletonLoading';

interface CardRowProps<Card> {
  ref?: Ref<CarouselHandle>;
  cards: readonly Card[] | undefined;
  renderCard: ListRenderItem<Card>;
  gap?: number;
  paddingTop?: number;
}

interface Props<Card> extends CardRowProps<Card> {
  title: string;
  isLoading: boolean;
  skeleton: ReactElement;
}

/** A titled row of cards: its skeleton while it loads, and nothing at all when there is no card. */
export function CardSection<Card>({ title, isLoading, skeleton, ...row }: Props<Card>) {
  if (!isLoading && !row.cards?.length) return null;
  return (
    <SkeletonLoading isLoading={isLoading} skeleton={skeleton}>
      <View style={styles.header}>
        <SectionTitle title={title} />
      </View>
      <CardRow {...row} />
    </SkeletonLoading>
  );
}

export const SectionTitle = ({ title }: { title: string }) => (
  <ScaledText accessibilityRole="header" style={typography.bodyBold}>
    {title}
  </ScaledText>
);

// Flag records have no ids, and their names may repeat.
const keyByPosition = (_card: unknown, index: number) => String(index);

export function CardRow<Card>({ ref, cards, renderCard, gap, paddingTop = scale(8) }: CardRowProps<Card>) {
  return (
    <Carousel
      ref={ref}
      data={cards}
      keyExtractor={keyByPosition}
      renderItem={renderCard}
      gap={gap}
      inset={scale(8)}
      style={styles.row}
      contentContainerStyle={[styles.cards, { paddingTop }]}
    />
  );
}

/** The row clips the cards' shadows, so it reaches this far into the section below. */
const shadowRoom = scale(10);

const styles = StyleSheet.create({
  header: { marginTop: homeScreenComponentTopOffset, marginHorizontal: scale(8) },
  row: { marginBottom: -shadowRoom },
  cards: { paddingBottom: homeScreenComponentBottomOffset + shadowRoom },
});
