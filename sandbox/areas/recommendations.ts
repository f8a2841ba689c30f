/*
 * Recommends products per spot and batteries per driving habits. Both start by judging the
 * catalogue against the vehicle: products then go by popularity and are picked by part type, while
 * batteries are ranked by price and by the number of reasons that the answers give. reasonsFor
 * feeds rankBatteries, where the reasons serve both as the measure of demand and as the text shown
 * with the first battery.
 */
import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import {
  type BatteryRecommendation,
  type BatteryRecommendationQuestions,
  type BatteryRecommendationRequest,
  BatteryRecommendationRequestSchema,
  type BatteryRecommendationResponse,
  RecommendationRequestSchema,
  type RecommendationResponseWithOldPrice,
} from '@client/contract/catalog/recommendation';
import { RecommendationSpot } from '@client/contract/catalog/recommendationEnums';
import type { FastifyInstance } from 'fastify';
import { readInput } from '../hosts/readInput';
import { batteryQuestions } from '../seed/batteryQuestions';
import { findProduct, products, type SeedProduct } from '../seed/products';
import { basicProductRecord } from '../seed/products/productRecord';
import { vary } from '../seed/vary';
import { fitmentForVisitor } from './fitmentForVisitor';

/**
 * The record is partial on purpose: a spot without an entry gets a general title in the response.
 */
const titles: Partial<Record<RecommendationSpot, string>> = {
  [RecommendationSpot.TopVehicleSellers]: 'Top Sellers for Your Vehicle',
  [RecommendationSpot.MayWeSuggest]: 'May We Suggest',
  [RecommendationSpot.CustomersAlsoPurchased]: 'Customers Also Purchased',
  [RecommendationSpot.TopSellersInTheCategory]: 'Top Sellers in This Category',
  [RecommendationSpot.CustomersAlsoLiked]: 'Customers Also Liked',
  [RecommendationSpot.Cart]: 'You May Also Need',
};

/** Routes for recommendations. */
export function recommendationsArea(api: FastifyInstance) {
  api.post('/recommendations/products', (request): RecommendationResponseWithOldPrice => {
    const {
      spots,
      vehicleId,
      productIds = [],
      excludedItemIds = [],
    } = readInput(RecommendationRequestSchema, request.body, 'body');
    const judge = fitmentForVisitor(request, { id: vehicleId });
    const isSuitable = (product: SeedProduct) => {
      // A product without a judgement, or with one that has no status, counts as an exact fit, so
      // parts that don't depend on the vehicle stay in.
      const { status = FitmentStatus.Exact } = judge(product) ?? {};
      const isKnown = [...productIds, ...excludedItemIds].includes(product.id);
      return status === FitmentStatus.Exact && !isKnown && !product.isDelisted;
    };
    // filter returns a new array, so sorting it leaves the catalogue's own order alone. Best first
    // is also what bestOfEachType relies on.
    const suitable = products()
      .filter(isSuitable)
      .sort((one, other) => other.popularity - one.popularity);
    // Only the first id decides which part type is being shown, though all the ids are excluded
    // from the results.
    const shownType = findProduct(productIds[0] ?? '')?.partType;

    // The category spot lists more of the shown type, and other spots leave that type out. If no
    // product is shown, the category spot also gets the best of each type.
    const itemsFor = (spot: RecommendationSpot) =>
      shownType && spot === RecommendationSpot.TopSellersInTheCategory
        ? suitable.filter(({ partType }) => partType === shownType)
        : bestOfEachType(suitable, spot).filter(({ partType }) => partType !== shownType);
    return {
      // Without spots the app is only reporting a shopper's action.
      recommendations: spots.map((spot) => ({
        spot,
        type: 'products',
        title: titles[spot] ?? 'Recommended for You',
        items: itemsFor(spot).slice(0, 10).map(basicProductRecord),
      })),
    };
  });

  api.get('/recommendations/batteries/questions', (): BatteryRecommendationQuestions => batteryQuestions);

  api.get('/recommendations/batteries', (request): BatteryRecommendationResponse => {
    const answers = readInput(BatteryRecommendationRequestSchema, request.query, 'query');
    const judge = fitmentForVisitor(request, { id: answers.vehicleId });
    // This is stricter than isSuitable above: a battery without a judgement is left out.
    const fitting = products().filter(
      (product) => product.kind === 'battery' && judge(product)?.status === FitmentStatus.Exact,
    );
    const [first, ...others] = rankBatteries(fitting, reasonsFor(answers));
    if (!first) return { recommendations: [] };
    // The second battery goes right after the best one, ahead of the alternatives, and only when
    // the vehicle has start-stop.
    return { recommendations: answers.startStop ? [first, secondBattery, ...others] : [first, ...others] };
  });
}

/**
 * Picks the best product of each part type, in an order that varies by spot. `ranked` is sorted best first.
 */
function bestOfEachType(ranked: SeedProduct[], spot: RecommendationSpot) {
  const best = new Map<string, SeedProduct>();
  // The first product of a type is its best, because the input is sorted, so later ones must not
  // replace it.
  for (const product of ranked) if (!best.has(product.partType)) best.set(product.partType, product);
  // The sort key combines the spot and the part type, so spots can order the same products
  // differently. As the caller keeps only ten, this also affects which types are shown.
  return [...best.values()].sort(
    (one, other) => vary(spot + one.partType, 1000) - vary(spot + other.partType, 1000),
  );
}

/** Ranks batteries: the heavier the demands, the better the recommended battery. */
function rankBatteries(batteries: SeedProduct[], reasons: string[]): BatteryRecommendation[] {
  // The price stands for strength here. The copy keeps the splice below from changing the caller's
  // array.
  const byStrength = [...batteries].sort((one, other) => other.regularPrice - one.regularPrice);
  // Without reasons this takes index 2, the third most expensive; one reason takes index 1, and
  // two or more take the most expensive. splice also removes it from the rest, so it isn't listed
  // twice. If the list is too short for the index, nothing is taken and the most expensive stays
  // in front.
  const best = byStrength.splice(Math.max(0, 2 - reasons.length), 1);
  // The remaining batteries follow by descending price. Only the first carries the reasons, since
  // they explain why it was chosen.
  return [...best, ...byStrength].map(({ id, partNumber, fit, specifications }, index) => ({
    partSKU: id,
    partNumber,
    originalEquipmentGroup: fit?.variant ?? '',
    coldCrankingAmps: specifications.find(({ name }) => name === 'Cold Cranking Amps')?.value ?? '',
    isAuxiliary: false,
    reasonCodes: ['Fits your vehicle', ...(index === 0 ? reasons : [])],
  }));
}

/** Vehicles with start-stop have a small second battery, which the shop doesn't sell. */
const secondBattery: BatteryRecommendation = {
  partSKU: '90000001',
  partNumber: 'KAX-1',
  originalEquipmentGroup: 'AUX',
  coldCrankingAmps: '200 A',
  isAuxiliary: true,
  reasonCodes: ['Made for vehicles with start-stop'],
};

function reasonsFor(answers: BatteryRecommendationRequest): string[] {
  // Each entry counts as one reason however many of its answers apply, so premium audio together
  // with plug-ins weighs no more than either alone. Adding or splitting an entry therefore changes
  // which battery rankBatteries puts first, and not just the texts.
  const reasons: [isDue: boolean, text: string][] = [
    [answers.startStop, 'Made for vehicles with start-stop'],
    [answers.winchOrSnowPlow, 'Has the reserve that a winch or plow asks for'],
    [
      answers.infotainmentOrElectronicPlugins || answers.premiumAudioOrPackage,
      'Feeds your electronics while the engine rests',
    ],
    [
      answers.averageCommuteMinutes === '0-20' || answers.primarilyStopAndGo,
      'Charges quickly on short drives and in traffic',
    ],
    [answers.longPeriodsNoDriving, 'Holds its charge while you are away'],
  ];
  return reasons.filter(([isDue]) => isDue).map(([, text]) => text);
}
