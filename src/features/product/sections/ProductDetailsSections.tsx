import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { RecommendationWithOldPrice } from '@client/contract/catalog/recommendation';
import { RecommendationSpot as Spot } from '@client/contract/catalog/recommendationEnums';
import type { ReviewSummary } from '@client/contract/catalog/review';
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { EventCategory } from '@/core/analytics/EventCategory';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { getIsGarageEmpty } from '@/core/store/garage';
import { ProductQnA } from '@/features/reviews/questions/ProductQnA';
import { ProductReviewSection } from '@/features/reviews/read/ProductReviewSection';
import { ScaledText } from '@/ui/base/ScaledText';
import { SectionErrorBoundary } from '@/ui/base/SectionErrorBoundary';
import { scale } from '@/ui/base/scale';
import { Section } from '@/ui/display/Section';
import { ProductFitment } from '../fitment/ProductFitment';
import type { ACESFitmentState } from '../fitment/useACESFitment';
import { createSelectionTracker } from '../recommendations/createSelectionTracker';
import { RecommendationSpot } from '../recommendations/RecommendationSpot';
import { getRecommendationsForSpot } from '../recommendations/useRecommendations';
import { ExactFitProducts } from './ExactFitProducts';
import { bodyTextStyle, ProductDescription } from './ProductDescription';
import { ProductSpecifications } from './ProductSpecifications';
import { ReviewIncentive } from './ReviewIncentive';
import { carouselSpacing, SectionDivider } from './SectionDivider';

interface Props {
  product: ProductWithOldPrice;
  recommendations?: RecommendationWithOldPrice[];
  isLoadingRecommendations?: boolean;
  hideExactFitProductRecommendations?: boolean;
  showFitment?: boolean;
  fitmentVehicle?: FitmentVehicle;
  allowFitmentManageGarage?: boolean;
  isLoadingReviewSummary?: boolean;
  reviewSummary?: ReviewSummary;
  ACESFitment?: ACESFitmentState;
}

/** The lower half of a product's details: what else to buy, description, fitment, specifications, reviews and Q&A. */
export const ProductDetailsSections = memo(function ProductDetailsSections({
  product,
  recommendations,
  isLoadingRecommendations = false,
  hideExactFitProductRecommendations = false,
  showFitment,
  fitmentVehicle,
  allowFitmentManageGarage,
  isLoadingReviewSummary,
  reviewSummary,
  ACESFitment,
}: Props) {
  const isGarageEmpty = useSelector(getIsGarageEmpty);
  const { description, specifications } = product;
  const fitmentStatus = getFitmentStatus(product, ACESFitment);
  // The badge shows "Exact Fit" only for a fitted product, and nothing for a vehicle without engine.
  const hasFitmentDetails =
    !!fitmentVehicle?.engine &&
    (fitmentStatus === FitmentStatus.Partial || (fitmentStatus === FitmentStatus.Exact && product.isFitted));

  const renderSpot = (spot: Spot, withDivider = true) => (
    <SectionErrorBoundary name={`Recommendations ${spot}`} resetKey={recommendations}>
      <RecommendationSpot
        recommendation={getRecommendationsForSpot(recommendations, spot)}
        isLoading={isLoadingRecommendations}
        withDivider={withDivider}
        containerStyle={carouselSpacing}
        showFitment={showFitment}
        fitmentVehicle={fitmentVehicle}
        trackRecommendationSelection={trackRecommendationSelection}
      />
    </SectionErrorBoundary>
  );

  return (
    <View style={styles.column}>
      {!hideExactFitProductRecommendations && showFitment && fitmentVehicle && (
        <ExactFitProducts fitmentVehicle={fitmentVehicle} ACESFitment={ACESFitment} />
      )}
      {renderSpot(Spot.CustomersAlsoPurchased)}
      <DetailsSection title="Product Details">
        {description ? <ProductDescription description={description} /> : <NotAvailable />}
      </DetailsSection>
      {showFitment && hasFitmentDetails && (
        <DetailsSection title="Fitment Details">
          <ProductFitment
            detailed
            isGarageEmpty={isGarageEmpty}
            fitmentVehicle={fitmentVehicle}
            legacyFitmentStatus={fitmentStatus}
            fitmentDescriptions={product.fitmentApplicationDescriptions}
            isFitted={product.isFitted}
            allowManageGarage={allowFitmentManageGarage}
          />
        </DetailsSection>
      )}
      <DetailsSection title="Specifications">
        {specifications.length > 0 ? (
          <ProductSpecifications specifications={specifications} />
        ) : (
          <NotAvailable />
        )}
      </DetailsSection>
      <DetailsSection title="Reviews" footer={<ReviewIncentive />}>
        <ProductReviewSection
          product={product}
          reviewSummary={reviewSummary}
          isLoadingReviewSummary={isLoadingReviewSummary}
        />
      </DetailsSection>
      <DetailsSection title="Q&A">
        <ProductQnA productId={product.id} />
      </DetailsSection>
      {renderSpot(Spot.TopSellersInTheCategory)}
      {renderSpot(Spot.CustomersAlsoLiked, false)}
    </View>
  );
});

/**
 * The ACES result wins over the catalogue's status; while it loads, or needs more of the vehicle, there is
 * none.
 */
function getFitmentStatus(product: ProductWithOldPrice, ACESFitment: ACESFitmentState | undefined) {
  const fitment = ACESFitment?.item?.fitment;
  if (ACESFitment?.loading || fitment?.type === 'missing-attributes') return undefined;
  return fitment ? fitment.status : product.fitmentStatus;
}

const trackRecommendationSelection = createSelectionTracker(EventCategory.ProductDetail);

const DetailsSection = ({
  title,
  footer,
  children,
}: {
  title: string;
  footer?: ReactNode;
  children: ReactNode;
}) => (
  <SectionErrorBoundary name={title}>
    <Section title={title} contentStyle={styles.content}>
      {children}
    </Section>
    {footer}
    <SectionDivider />
  </SectionErrorBoundary>
);

const NotAvailable = () => (
  <ScaledText style={bodyTextStyle}>Such information is not available for this item.</ScaledText>
);

const styles = StyleSheet.create({
  column: { paddingBottom: scale(16) },
  content: { marginTop: scale(8) },
});
