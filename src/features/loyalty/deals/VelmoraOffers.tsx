import { DealList } from './DealList';
import { DealPageToken } from './DealService';
import { useDeals } from './useDeals';

/** The body of the dashboard's offers section. */
export function VelmoraOffers() {
  const { data, loading } = useDeals(DealPageToken.Velmora);
  return (
    <DealList
      isEmbedded
      deals={data.deals}
      isLoading={loading}
      accessibilityLabel="Velmora Offer Details"
      creativeName="vl offers"
      locationId="velmora dashboard"
      empty="Sorry, we couldn't load the bonus points offers. Please try again later."
    />
  );
}
