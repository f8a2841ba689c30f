/*
 * Checks product recommendations per spot and the battery advice. Two helpers, recommend and
 * recommendFor, fill in a complete request, so each test states only what matters to it. Responses
 * are parsed with the contract's schemas before they are compared.
 */
import {
  BatteryRecommendationQuestionsSchema,
  BatteryRecommendationResponseSchema,
  RecommendationResponseWithOldPriceSchema,
} from '@client/contract/catalog/recommendation';
import { RecommendationSpot } from '@client/contract/catalog/recommendationEnums';
import qs from 'qs';
import { findProduct, productNumbered } from '../seed/products';
import { vehicleNamed } from '../seed/vehicles';
import { testApi } from './testApi';

const { send } = testApi();

/**
 * Fields in page override the defaults, whose empty spots list asks for no recommendations.
 */
const recommend = async (page: object) => {
  const request = {
    appId: 'orvmobile',
    trackingId: '1',
    url: 'https://www.orv-shop.example/',
    spots: [],
    ...page,
  };
  return RecommendationResponseWithOldPriceSchema.parse(await send('POST /recommendations/products', request))
    .recommendations;
};

test('each spot gets products of its own, without the one that is shown', async () => {
  const { CustomersAlsoPurchased, TopSellersInTheCategory } = RecommendationSpot;
  const productIds = [productNumbered('QB22').id];
  const [bought, sameType] = await recommend({
    spots: [CustomersAlsoPurchased, TopSellersInTheCategory],
    productIds,
  });
  // Reduces a recommendation to its distinct part types. The defaults turn a missing
  // recommendation into an empty list, so the assertions fail with a readable difference instead
  // of a TypeError.
  const partTypesOf = ({ items = [] }: { items?: object[] } = {}) => [
    ...new Set(items.map((item) => 'category' in item && item.category)),
  ];
  expect([bought?.spot, sameType?.spot]).toEqual([CustomersAlsoPurchased, TopSellersInTheCategory]);
  // A spot holds at most ten items, so ten distinct types mean that no type is repeated.
  expect(partTypesOf(bought)).toHaveLength(10);
  expect(partTypesOf(bought)).not.toContain('Wiper Blades');
  expect(partTypesOf(sameType)).toEqual(['Wiper Blades']);
});

test('a report needs no response', async () => {
  expect(await recommend({ event: 'product' })).toEqual([]);
});

describe('batteries', () => {
  // None of these answers counts as a reason in reasonsFor, so the ranking starts from the
  // lightest demands. Changing one of them can change which battery comes first.
  const easyLife = {
    averageCommuteMiles: '45+',
    averageCommuteMinutes: '40-60',
    batteryAge: 1,
    dailyStops: '0-3',
    infotainmentOrElectronicPlugins: false,
    longPeriodsNoDriving: false,
    premiumAudioOrPackage: false,
    primarilyStopAndGo: false,
    startStop: false,
    winchOrSnowPlow: false,
    zip: '43215',
  };
  const recommendFor = async (vehicle: string, answers: object = {}) => {
    const query = qs.stringify({ ...easyLife, ...answers, vehicleId: vehicleNamed(vehicle).id });
    return BatteryRecommendationResponseSchema.parse(await send(`GET /recommendations/batteries?${query}`))
      .recommendations;
  };
  const civic = '2015 Honda Civic';

  test('get better with heavier demands, and say why', async () => {
    const [light] = await recommendFor(civic);
    // Two demands are enough to move the choice from the third most expensive fitting battery to
    // the most expensive one.
    const [heavy, second] = await recommendFor(civic, { startStop: true, winchOrSnowPlow: true });
    expect([light?.partNumber, heavy?.partNumber]).toEqual(['KSV-51R', 'KPL-51R']);
    expect(heavy?.reasonCodes).toContain('Made for vehicles with start-stop');
    // The shop doesn't sell the second battery that such a vehicle has.
    expect([second?.isAuxiliary, findProduct(second?.partSKU ?? '')]).toEqual([true, undefined]);
  });

  test('are not there for heavy trucks', async () => {
    // No fitting battery gives an empty list and not an error.
    expect(await recommendFor('2014 Freightliner')).toEqual([]);
  });

  test('are chosen by questions that the answers are named after', async () => {
    const questions = await send('GET /recommendations/batteries/questions');
    const { primary, secondary } = BatteryRecommendationQuestionsSchema.parse(questions);
    expect(primary.map(({ name }) => name)).toEqual([
      'avgDriveTime',
      'avgDistance',
      'traffic',
      'stops',
      'idle',
      'lastReplacement',
    ]);
    // The checkbox key is the same as the request field that startStop sets above.
    expect(secondary[0]?.checkboxes.map(({ key }) => key)).toContain('startStop');
  });
});
