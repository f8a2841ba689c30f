import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import type { SearchCategory, SearchResultExtraData } from '@/core/catalog/searchPreferences';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import type { ACESFitmentState } from '@/features/product/fitment/useACESFitment';
import { FakeProductCardsCarousel } from '@/features/product/recommendations/FakeProductCardsCarousel';
import { CheckFitmentHeader } from '@/features/product/sections/CheckFitmentHeader';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Divider } from '@/ui/display/Divider';
import { SearchCategoryBanner } from './SearchCategoryBanner';
import { type PreferenceSetters, SpellCorrectionInfo } from './SpellCorrectionInfo';

interface Props extends PreferenceSetters, Pick<SearchResultExtraData, 'builders' | 'spellCorrection'> {
  searchCategory?: SearchCategory;
  searchCaption: string;
  products: readonly ProductWithOldPrice[];
  productsPerPage: readonly number[];
  isInterchangeSearch: boolean;
  hasInterchangeablePartsWithNoResults: boolean;
  fitmentVehicle?: FitmentVehicle;
  fitmentVehicleSpecLink?: string;
  getACESFitment: (product: ProductWithOldPrice) => ACESFitmentState;
  showFakeProductCard: boolean;
}

/** Only the first page counts: a box that appeared with a later one would move the list under the shopper's finger. */
function findMissingVehicleAttributes({ products, productsPerPage, getACESFitment }: Props) {
  for (const product of products.slice(0, productsPerPage[0] ?? 0)) {
    const fitment = getACESFitment(product).item?.fitment;
    if (fitment?.type === 'missing-attributes') return fitment.missingVehicleAttributes;
  }
  return undefined;
}

/** What scrolls above the first product card. */
export function ProductListHeader(props: Props) {
  const { spellCorrection, searchCaption, products, fitmentVehicle, fitmentVehicleSpecLink } = props;
  const builders = props.showFakeProductCard ? props.builders : undefined;
  const missingVehicleAttributes = findMissingVehicleAttributes(props);
  return (
    <>
      {spellCorrection && (
        <SpellCorrectionInfo
          spellCorrection={spellCorrection}
          setSearchPreferences={props.setSearchPreferences}
          setRefinementPreferences={props.setRefinementPreferences}
        />
      )}
      {!builders && <SearchCategoryBanner searchCategory={props.searchCategory} />}
      {props.hasInterchangeablePartsWithNoResults && (
        <View style={styles.block}>
          <ScaledText style={typography.bodyDemi}>{`No results for "${searchCaption}"`}</ScaledText>
          <ScaledText style={styles.text}>
            {`We do not carry that specific product, please check out our interchangeable ${products.length === 1 ? 'product' : 'products'} below.`}
          </ScaledText>
          <Divider style={styles.divider} />
          <InterchangeTitle />
        </View>
      )}
      {props.isInterchangeSearch && (
        <View style={styles.block}>
          <InterchangeTitle />
          <ScaledText style={styles.text}>
            Look below for interchangeable parts that have the same fitment specifications as the product(s)
            above.
          </ScaledText>
        </View>
      )}
      {fitmentVehicle && !!fitmentVehicleSpecLink && missingVehicleAttributes && (
        <CheckFitmentHeader
          fitmentVehicle={fitmentVehicle}
          fitmentVehicleSpecLink={fitmentVehicleSpecLink}
          missingVehicleAttributes={missingVehicleAttributes}
        />
      )}
      {builders && (
        <FakeProductCardsCarousel
          builders={builders}
          trackEvent={({ builderTitle, carouselIndex }) =>
            AnalyticsService.trackGAEvent({
              category: EventCategory.ProductList,
              action: `Build your Bundle - ${builderTitle}`,
              label: `Card # - ${carouselIndex + 1}/${builders.length}`,
            })
          }
        />
      )}
    </>
  );
}

const InterchangeTitle = () => (
  <ScaledText accessibilityRole="header" style={styles.title}>
    Interchangeable Parts
  </ScaledText>
);

const styles = StyleSheet.create({
  block: { gap: scale(4), marginHorizontal: scale(16), marginVertical: scale(8) },
  title: { ...typography.title, fontWeight: FontWeight.Demi },
  text: { ...typography.small, fontWeight: FontWeight.Book },
  divider: { marginVertical: scale(8) },
});
