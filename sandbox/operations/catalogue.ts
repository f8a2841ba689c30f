/*
 * Tests search, product details, recommendations and product builders of the shop it is given.
 * Single calls stand in a table that testCalls turns into tests, with a name, the call and the
 * expected answer in each row. The tests after it cover sequences in which one answer supplies the
 * input of the next call, starting from a new guest each time. Values that depend on the seed data
 * are looked up by part number or vehicle name where possible.
 */
import { sortingCriteriaOptions } from '@client/contract/catalog/productEnums';
import { RecommendationSpot } from '@client/contract/catalog/recommendationEnums';
import { SortingCriteria } from '@client/contract/catalog/reviewEnums';
import { firstValueFrom as get } from 'rxjs';
import { productNumbered } from '../seed/products';
import { specLinkOf } from '../seed/specLinks';
import { vehicleNamed } from '../seed/vehicles';
import type { Shop } from './openShop';

/**
 * Fails while the file loads, and not inside one test, if the lookup throws.
 */
const idOf = (partNumber: string) => productNumbered(partNumber).id;
const battery = idOf('KGD-35');
const blade = idOf('QB22');
const pads = idOf('PXD1210');
const oil = idOf('OFS-5W30');
const tireShine = idOf('PTC1');
/**
 * The expected fitments depend on this vehicle; another one could turn an exact fit into a
 * mismatch.
 */
const accord = vehicleNamed('2014 Honda Accord 2.4L');

/**
 * Matches a list that holds at least these objects, in any order, and each may have more
 * properties than given.
 */
const among = (...items: object[]) => expect.arrayContaining(items.map(expect.objectContaining));
/**
 * Matches a list with at least one entry that isn't null or undefined, for answers whose content
 * doesn't matter here.
 */
const some = expect.arrayContaining([expect.anything()]);

/** Contract tests for search and product details. */
export function catalogueOperations(shop: Shop) {
  // Some rows tell as much by what they leave out. The rebate row asks about a battery and an oil
  // and expects the oil alone, and the row for a vehicle names a fitment for the pads but none for
  // the blade.
  shop.testCalls([
    [
      'products for a vehicle',
      ({ product }) => product.getProductsByIds({ productIds: [pads, blade], vehicle: accord }),
      [{ id: pads, fitmentStatus: 'Exact Fit' }, { id: blade }],
    ],
    [
      'the basics of products',
      ({ product }) => product.getBasicProductInfo([blade, battery]),
      [{ id: blade }, { id: battery }],
    ],
    ['brands', ({ product }) => product.brands.getProductBrands(), among({ name: 'Dovrell' })],
    ['the videos of a product', ({ product }) => product.videos.getProductVideos(pads), some],
    [
      'the notices on a product',
      ({ product }) => product.getProductSpecificMessages(battery),
      { buyable: true, messages: some },
    ],
    ['products with a rebate', ({ product }) => product.getEligibleForRebateProducts([battery, oil]), [oil]],
    [
      'prices with a promotion',
      ({ productPricing }) => productPricing.getPrices([battery, blade], 'ORVSAVES25'),
      { prices: [{ id: battery, unitPrice: 169.99 }, { id: blade }], promotion: { status: 'ok' } },
    ],
    [
      'what stores have',
      ({ product }) =>
        product.getProductsAvailability({ productIds: [battery, blade], storeIds: ['1201', '1202'] }),
      { stores: { 1201: { products: { [battery]: {}, [blade]: {} } }, 1202: {} } },
    ],
    ['the menu', ({ category }) => category.getHamburgerMenuCategories(), among({ name: 'Brakes' })],
    [
      'a category',
      ({ category }) => category.getCategoryByGroupId('16463'),
      { categoryInfo: { groupId: '16463', name: 'Brake Rotors' } },
    ],
    [
      'suggestions for some spots',
      ({ recommendations }) =>
        recommendations.getRecommendations({
          appId: 'orvmobile',
          trackingId: '1',
          url: 'https://www.orv-shop.example/',
          spots: [RecommendationSpot.MayWeSuggest, RecommendationSpot.Cart],
          vehicleId: accord.id,
        }),
      {
        recommendations: [
          { spot: RecommendationSpot.MayWeSuggest, items: some },
          { spot: RecommendationSpot.Cart, items: some },
        ],
      },
    ],
    [
      'questions about the use of a battery',
      ({ recommendations }) => recommendations.getBatteryRecommendationsQuestionnaire(),
      { primary: some, secondary: some },
    ],
    [
      'batteries for that use',
      ({ recommendations }) =>
        recommendations.getBatteryRecommendations({
          vehicleId: accord.id,
          averageCommuteMiles: '0-15',
          averageCommuteMinutes: '0-20',
          batteryAge: 3,
          dailyStops: '3-6',
          infotainmentOrElectronicPlugins: false,
          longPeriodsNoDriving: false,
          premiumAudioOrPackage: false,
          primarilyStopAndGo: true,
          startStop: false,
          winchOrSnowPlow: false,
          zip: '43215',
        }),
      { recommendations: among({ isAuxiliary: false }) },
    ],
  ]);

  test('a search takes filters, a sort order and an offset', async () => {
    const { product, search } = shop.newGuest();
    // The first suggestion becomes the search phrase, so the test also shows that suggestions lead
    // to results.
    const [searchPhrase = ''] = await get(search.autosuggest('brake pa', 1));
    // The option is taken from the contract's own list. The fallback further down is needed for
    // the type, since find may return undefined.
    const byPrice = sortingCriteriaOptions.find(({ key }) => key === 'PRICE_LOW_HIGH');
    const brand = { key: 'MFR_uFilter', value: 'Dovrell' };
    // With one product per page, the same input can be sent twice with only the offset changed.
    const input = {
      searchPhrase,
      sortingCriteria: byPrice ?? sortingCriteriaOptions[0],
      filterOptions: [brand, { key: 'isFitted_uFilter', value: 'Exact Fit' }],
      vehicle: accord,
      count: 1,
    };
    const first = await get(product.search(input));
    // An offset of 1 skips the product on the first page, so the two answers together hold the two
    // cheapest matches.
    const second = await get(product.search({ ...input, pageOffset: 1 }));
    // With a single match the second page would be empty, and the comparison of prices would say
    // nothing.
    expect(first.numberOfProducts).toBeGreaterThan(1);
    expect(first.usedVehicle).toEqual(second.usedVehicle);
    const found = [...first.products, ...second.products];
    // Requires exactly two products, one from each page, and both must satisfy both filters.
    expect(found).toMatchObject(Array(2).fill({ manufacturerName: 'Dovrell', fitmentStatus: 'Exact Fit' }));
    // A sale price of 0 counts as no sale, so the regular price is compared instead.
    const [cheapest = 0, next = 0] = found.map(({ salePrice, regularPrice }) => salePrice || regularPrice);
    // Equal prices are allowed, as sorting doesn't demand that they differ.
    expect(cheapest).toBeLessThanOrEqual(next);
  });

  test('parts are judged by the specification of a vehicle', async () => {
    const { product } = shop.newGuest();
    // The check takes whole product records and not ids, so the basic information is fetched
    // first.
    const parts = await get(product.getBasicProductInfo([pads, idOf('PXD1612')]));
    const specLink = specLinkOf(accord.id) ?? '';
    const fitment = await get(
      product.checkFitmentForACESVehicle(parts, specLink, {
        provideAlternativeProducts: true,
        numberOfAlternativeProducts: 2,
      }),
    );
    // Results are compared by position, so they must come in the order of the request. The pads
    // that fit must bring exactly two alternatives, the number asked for; for the others only the
    // status is checked.
    expect([...fitment.values()]).toMatchObject([
      { fitment: { status: 'Exact Fit' }, alternatives: [expect.any(String), expect.any(String)] },
      { fitment: { status: 'Does Not Fit' } },
    ]);
  });

  test('shoppers read and write about a product', async () => {
    const { reviews, questions } = shop.newGuest().product;
    // Requests count in products and answers in pages: an offset of 2 with a page size of 2 is
    // page 2, as the object below expects.
    const page = { productId: tireShine, pageSize: 2, offset: 2 };
    const ofProduct = { productId: tireShine, paging: { pageSize: 2, currentPage: 2 } };

    expect(await get(reviews.getReviewSummary(tireShine))).toMatchObject({ reviewsCount: 1088 });
    // The filter for pictures is combined with the same paging, so this expects a second page
    // whose two reviews both have media.
    const withPictures = { ...page, imageOnly: true, sortBy: SortingCriteria.HighestRating };
    expect(await get(reviews.getReviews(withPictures))).toMatchObject({
      ...ofProduct,
      reviews: [{ media: some }, { media: some }],
    });
    const { fields, context } = await get(reviews.getReviewTemplate(tireShine));
    // The template's fields and context are sent back unchanged. Nothing is compared here: the
    // step passes unless the call fails.
    await get(reviews.addReview(tireShine, { context, fields }));

    const person = { firstName: 'Ruth', location: 'Denver, CO', email: 'ruth@example.com' };
    await get(questions.addQuestion(tireShine, { ...person, question: 'Does it smell?', type: 'product' }));
    // The page is read after a question was added, but it needn't contain that question, as only
    // the paging is compared.
    const asked = await get(questions.getQuestions({ ...page, searchTerm: '' }));
    expect(asked).toMatchObject(ofProduct);
    // Answers the first question on the page just read, whoever asked it, because posting an
    // answer needs the id of an existing question.
    await get(questions.postAnswer(tireShine, asked.questions[0]?.id ?? '', { ...person, answer: 'No.' }));
  });

  test('builders lead to parts that belong together', async () => {
    const { productCards, selfServiceBundleBuilder } = shop.newGuest();
    // The builder's id comes from its card, so the test doesn't depend on a fixed id.
    const [card] = await get(productCards.getProductBuilders({ categoryPathMaps: ['C15680>C15694'] }));
    const id = card?.id ?? '';
    const whole = await get(selfServiceBundleBuilder.getConfigurationById({ id }));
    const rear = await get(selfServiceBundleBuilder.getConfigurationByIdAndFlow({ id, flow: 'rear' }));
    // Choosing a flow must give the same steps, in the same order, as filtering the whole
    // configuration. Steps without flows drop out on both sides.
    expect(rear.steps).toEqual(whole.steps.filter(({ flows }) => flows?.includes('rear')));
  });

  test('an oil change is put together from an oil, a filter and what goes with them', async () => {
    const { oilBundleBuilder: builder } = shop.newGuest();
    const vehicleSpecLink = specLinkOf(accord.id);
    // The options are requested for the vehicle's specification, which is what lets them mark the
    // viscosities that fit it.
    const options = await get(builder.getRefinementOptions({ vehicleSpecLink }));
    // Takes the label of the first viscosity marked as fitting. The label is also what the next
    // call accepts as a filter.
    const fitting = options.fittedViscosities?.find(({ fitsVehicle }) => fitsVehicle)?.label ?? '';
    const [offer] = await get(
      builder.getOilBundles({
        brands: [options.brands?.[0]?.brandRegex ?? ''],
        viscosities: [fitting],
        withViscosities: true,
      }),
    );
    // Only one viscosity was requested, so the offer must list that one and nothing else.
    expect(offer?.viscosities).toMatchObject([{ name: fitting }]);
    // The offer names its filters only by identifiers. Looking them up together with the vehicle
    // adds the fitment that is checked next.
    const [filter] = await get(
      builder.getMultipleFittedOilFilters({ filterIds: offer?.filterIdentifiers ?? [], vehicle: accord }),
    );
    expect(filter).toMatchObject({ fitmentStatus: 'Exact Fit' });
    // Joins the results of both lookups, the oil from the offer and the filter found for it, since
    // add-ons are requested for a complete bundle.
    const selectedBundle = {
      oilSku: offer?.viscosities?.[0]?.oilProductId ?? '',
      filterSku: filter?.id ?? '',
    };
    expect(await get(builder.getAddons({ selectedBundle }))).toMatchObject({ addons: some });
  });
}
