import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { Store } from '@client/contract/vehicles/store';
import { View } from 'react-native';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { scale } from '@/ui/base/scale';
import { Shelf } from '@/ui/gallery/Shelf';
import { ProductFitment } from '../fitment/ProductFitment';
import { BonusPoints } from '../promotions/BonusPoints';
import { FakeProductCardsCarousel } from '../recommendations/FakeProductCardsCarousel';
import { ProductsCarousel } from '../recommendations/ProductsCarousel';
import { RecommendationSpotSkeleton } from '../recommendations/RecommendationSpotSkeleton';
import { ProductCard, type ProductCardProps } from './ProductCard';
import { ProductListSkeleton } from './ProductListSkeleton';

// Only the fields that a card reads.
const product = {
  id: '1',
  manufacturerName: 'Kestrel',
  productName: 'Gold Battery, Group Size 35, 640 Cold Cranking Amps',
  partNumber: 'KGD-35',
  warrantyDetails: '3 YR FREE REPLACEMENT',
  reviewAverageScore: 4.66,
  reviewsCount: 1088,
  shippable: true,
  storePickable: true,
  isFitted: true,
  fitmentStatus: FitmentStatus.Exact,
  fitmentApplicationDescriptions: [
    'With the 2.4L engine and automatic transmission; without start-stop; hold-down bracket sold separately; check the terminals before ordering',
  ],
} as ProductWithOldPrice;
const fitmentVehicle = { year: '2014', model: 'Accord', engine: '2.4L L4' } as FitmentVehicle;
const store = { id: '1', address: '2150 N High St', phone: '6145550100' } as Store;
const nothing = () => {};

const plainPrice = (id: string) => ({
  id,
  loading: false,
  item: { id, unitPrice: 19.99, regularRetail: 19.99 },
});
const salePrice = (id: string) => ({
  id,
  loading: false,
  item: {
    id,
    unitPrice: 179.99,
    regularRetail: 209.99,
    corePrice: 22,
    promotion: { tier: 0, priceByTier: [143.99] },
  },
});

const cards: Record<string, Partial<ProductCardProps>> = {
  'On sale, with a promotion': {
    product: { ...product, bonusPoints: '2x' },
    getPrice: salePrice,
    productPromotion: {
      status: 'ok',
      info: {
        name: '',
        type: 'percentage-off',
        tiers: [{ percentOff: 20, minPurchase: 100, maxDiscount: 50 }],
      },
    },
  },
  'Saved for later, may not fit': {
    product: {
      ...product,
      fitmentStatus: FitmentStatus.Partial,
      excludedFromPromotions: true,
      reviewsCount: 0,
    },
    getPrice: salePrice,
    hideFulfillment: true,
    onBookmarkIconPress: nothing,
  },
  "Not sold online, doesn't fit": {
    product: { ...product, fitmentStatus: FitmentStatus.DoesNotFit, shippable: false, storePickable: false },
    getPrice: (id) => ({ id, loading: false }),
  },
  'In the cart, attributes missing': {
    itemSaved: true,
    saveItemDisabled: true,
    hideFulfillment: true,
    showPriceEachLabel: true,
    fitmentVehicleSpecLink: 'link',
    getACESFitment: () => ({
      loading: false,
      item: { fitment: { type: 'missing-attributes', missingVehicleAttributes: [] } },
    }),
  },
  'Loading, no vehicle': {
    getPrice: (id) => ({ id, loading: true }),
    isLoadingAvailability: true,
    fitmentVehicle: undefined,
  },
  'Free gift': { isFreeGift: true, hideFulfillment: true, saveItemDisabled: true, buttonLabel: 'Select' },
};

const builder = { builderTitle: 'Brake Job Builder', builderImage: '', type: 'Job' } as const;
const builders = [
  {
    ...builder,
    id: '1',
    builderDescription: 'Pads, rotors and all you need.',
    promoSavings: '20% off',
    promoDescription: 'with the code STOP20',
  },
  { ...builder, id: '2', builderDescription: 'Without a promotion.' },
];

// Cards and carousels bring their own distance from the screen's sides.
const fullWidth = { marginHorizontal: -scale(16) };

export function ProductCards() {
  return (
    <>
      {Object.entries(cards).map(([title, props]) => (
        <Shelf key={title} title={title}>
          <View style={fullWidth}>
            <ProductCard
              product={product}
              getPrice={plainPrice}
              trackSelectItem={nothing}
              showFitment
              fitmentVehicle={fitmentVehicle}
              fulfillmentStore={store}
              availableInStore
              {...props}
            />
          </View>
        </Shelf>
      ))}
      {[FitmentStatus.Exact, FitmentStatus.Partial].map((status) => (
        <Shelf key={status} title={`${status}, detailed`}>
          <ProductFitment
            detailed
            isFitted
            isGarageEmpty={false}
            fitmentVehicle={fitmentVehicle}
            legacyFitmentStatus={status}
          />
        </Shelf>
      ))}
      <Shelf title="Bonus points">
        <BonusPoints points="0123456789x" />
      </Shelf>
      <Shelf title="Carousels and placeholders">
        <View style={fullWidth}>
          <ProductsCarousel
            withDivider
            title="Customers Also Purchased"
            items={[{ ...product, id: '2', productName: 'Charger' }, product]}
            getPrice={plainPrice}
            addToCart={nothing}
          />
          <FakeProductCardsCarousel builders={builders} />
          <RecommendationSpotSkeleton />
          <ProductListSkeleton />
        </View>
      </Shelf>
    </>
  );
}
