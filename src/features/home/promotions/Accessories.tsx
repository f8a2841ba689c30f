/*
 * Shows the accessories configured in a feature flag as a row of tiles, one type at a time. Each
 * record is normalized as the flag is read, and the full list stays in the loaded data. Changing
 * the type therefore only filters that list again. A tap on a tile is tracked and leads to the
 * accessory's url.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { asText } from '@/core/texts/asText';
import { resolveImageUrlAttr } from '@/core/texts/urlUtils';
import { homeScreenComponentTopOffset, scale } from '@/ui/base/scale';
import type { CarouselHandle } from '@/ui/display/Carousel';
import { TileCard } from '@/ui/display/TileCard';
import { SkeletonLoading } from '@/ui/screen/SkeletonLoading';
import { AccessoriesFilter, type AccessoryType } from './AccessoriesFilter';
import { CardRow, SectionTitle } from './CardSection';
import { watchFlagContent } from './flagContent';
import { AccessoriesSkeleton } from './skeletons';

/**
 * The shape expected of a flag record. As the flag's content is not checked by the compiler,
 * readAccessory converts the texts and replaces types that are not an array with an empty one.
 */
interface Accessory {
  name: string;
  /** A path of the website, followed as an app action. */
  url: string;
  image: string;
  /** The accessory is listed under each of these. */
  types: AccessoryType[];
}

/** Throws for an accessory without a picture: the flag then counts as unreadable. */
const readAccessory = ({ name, url, image, types }: Accessory): Accessory =>
  resolveImageUrlAttr({
    name: asText(name),
    url: asText(url),
    image,
    types: Array.isArray(types) ? types : [],
  });

const loadAccessories = () =>
  watchFlagContent(
    LaunchDarklyFlags.ConfigureHomeAccessories,
    { accessories: [] as Accessory[] },
    ({ accessories }) => ({
      accessories: accessories.map(readAccessory),
    }),
  );

const useAccessories = () => usePlainObservable(loadAccessories);

function trackTilePress({ label = '' }: { label?: string }) {
  // The event gets the label in lower case, while the content selection below keeps it as
  // configured: "Floor Mats" is sent as "floor mats" and then as "Floor Mats".
  AnalyticsService.trackGAEvent({
    category: EventCategory.Home,
    action: 'accessories section',
    label: label.toLowerCase(),
  });
  AnalyticsService.trackSelectContent({ contentType: 'accessories', itemId: label });
}

/**
 * Defined outside the component, so the row gets the same function on every render.
 */
const renderTile = ({ item: { name, url, image } }: { item: Accessory }) => (
  <TileCard label={name} action={url} image={image} onPress={trackTilePress} />
);

/** A row of accessory categories, with a switch between interior and exterior ones. */
export function Accessories() {
  const { data, loading } = useAccessories();
  const [selectedType, setSelectedType] = useState<AccessoryType>('interior');
  // Filled by the carousel inside CardRow and null until that is mounted, hence the optional call
  // in selectType.
  const row = useRef<CarouselHandle | null>(null);

  // An accessory with both types appears under either choice, and one with an empty types list
  // under neither.
  const tiles = data?.accessories.filter(({ types }) => types.includes(selectedType));
  // A missing list and an empty one are treated alike once loading is over: the title and the
  // switch go too, not just the row. During loading the section stays, to show its skeleton.
  if (!loading && !tiles?.length) return null;

  const selectType = (type: AccessoryType) => {
    setSelectedType(type);
    // The carousel stays mounted when the type changes, so without this the new tiles could appear
    // scrolled to where the old ones were left.
    row.current?.scrollToStart({ animated: false });
  };
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <SectionTitle title="Accessories" />
        <AccessoriesFilter selectedType={selectedType} onSelectedTypeChange={selectType} />
      </View>
      <SkeletonLoading isLoading={loading} skeleton={<AccessoriesSkeleton />}>
        <CardRow ref={row} cards={tiles} renderCard={renderTile} />
      </SkeletonLoading>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginTop: homeScreenComponentTopOffset },
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: scale(8),
  },
});
