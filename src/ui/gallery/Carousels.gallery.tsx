import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { resolveUrl } from '@/core/texts/urlUtils';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { shadow } from '../base/scale';
import { typography } from '../base/typography';
import { TextButton } from '../controls/TextButton';
import { Carousel, type CarouselHandle } from '../display/Carousel';
import { PagedCarousel, type PagedCarouselHandle } from '../display/PagedCarousel';
import { RemoteImage } from '../display/RemoteImage';
import { useCarouselSlideSize } from '../display/useCarouselSlideSize';
import { Shelf } from './Shelf';

const parts = ['Battery', 'Brake pad', 'Oil filter', 'Rotor', 'Spark plug', 'Wiper', 'Alternator', 'Tire'];
const pictureOf = (part: string) =>
  resolveUrl(`/sandbox-images/parts/${part.toLowerCase().replace(' ', '-')}.svg`);

export function Carousels() {
  const cardSize = useCarouselSlideSize('small');
  const cards = useRef<CarouselHandle | null>(null);
  const pages = useRef<PagedCarouselHandle | null>(null);
  const [pressed, setPressed] = useState('nothing');
  const [reports, setReports] = useState<number[]>([]);
  return (
    <>
      <Shelf title={`Carousel; pressed: ${pressed}`}>
        <Carousel
          ref={cards}
          testID="cards"
          data={parts}
          renderItem={({ item }) => (
            <TextButton onPress={() => setPressed(item)} style={[styles.card, cardSize]}>
              <ScaledText style={typography.bodyDemi}>{`${item} deals`}</ScaledText>
            </TextButton>
          )}
          style={styles.bleed}
          contentContainerStyle={styles.shadowRoom}
        />
        <TextButton textStyle={typography.smallDemi} onPress={() => cards.current?.scrollToStart()}>
          Back to the start
        </TextButton>
      </Shelf>
      <Shelf title={`PagedCarousel, from the third page; reported: [${reports}]`}>
        <PagedCarousel
          ref={pages}
          testID="pages"
          data={parts}
          pageWidth={useWindowDimensions().width - 32}
          initialIndex={2}
          onIndexChange={(index) => setReports((earlier) => [...earlier, index])}
          getIndicatorLabel={(_part, index) => `Select Image ${index + 1}`}
          renderItem={({ item }) => (
            <View style={styles.page}>
              <RemoteImage uri={pictureOf(item)} accessibilityLabel={item} style={styles.picture} />
            </View>
          )}
        />
        <TextButton textStyle={typography.smallDemi} onPress={() => pages.current?.scrollToIndex(0)}>
          To the first page
        </TextButton>
      </Shelf>
    </>
  );
}

const styles = StyleSheet.create({
  bleed: { marginHorizontal: -16 },
  shadowRoom: { paddingVertical: 12 },
  card: { padding: 16, minHeight: 72, borderRadius: 8, backgroundColor: palette.orvaneYellow, ...shadow },
  page: { alignItems: 'center' },
  picture: { width: 160, height: 160 },
});
