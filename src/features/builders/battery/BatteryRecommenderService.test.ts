import { fakeProduct, fakeVehicle } from '@test/fakes';
import { serveApi } from '@test/serveApi';
import { firstValueFrom } from 'rxjs';
import { BatteryRecommenderService as service } from './BatteryRecommenderService';
import { recommendationOf } from './batteryFixture';

const required = { avgDriveTime: '60+', avgDistance: '15-30', stops: '3-6' };
const answersWith = (primary: Record<string, string>, features?: Record<string, boolean>) => ({
  zipCode: '60606',
  primary: { ...required, ...primary },
  secondary: { ...(features && { features }) },
});

describe('the request', () => {
  const plain = {
    vehicleId: '42',
    zip: '60606',
    batteryAge: 0,
    startStop: false,
    infotainmentOrElectronicPlugins: false,
    premiumAudioOrPackage: false,
    winchOrSnowPlow: false,
    averageCommuteMinutes: '60+',
    averageCommuteMiles: '15-30',
    primarilyStopAndGo: false,
    longPeriodsNoDriving: false,
    dailyStops: '3-6',
  };

  test.each([
    [answersWith({}), {}],
    [answersWith({ traffic: 'Yes', idle: 'No' }), { primarilyStopAndGo: true }],
    [answersWith({ traffic: 'yes', idle: 'Yes' }), { longPeriodsNoDriving: true }],
    [answersWith({ lastReplacement: '3' }), { batteryAge: 3 }],
    [answersWith({ lastReplacement: 'abc' }), {}],
    [answersWith({}, { startStop: true }), { startStop: true }],
    [answersWith({}, { infotainmentOrElectronic: true }), { infotainmentOrElectronicPlugins: true }],
    [answersWith({}, { premiumAudioOrPackage: true }), { premiumAudioOrPackage: true }],
    [answersWith({}, { winchOrSnowPlow: true }), { winchOrSnowPlow: true }],
  ])('case %# differs from the plain one as it should', (answers, difference) => {
    expect(service.getRecommendationsRequest('42', answers)).toEqual({ ...plain, ...difference });
  });

  test('of the default answers', () => {
    expect(service.getRecommendationsRequest('42', service.getDefaultQuestionnaireResponse())).toEqual({
      ...plain,
      zip: '11111',
      batteryAge: 1,
      averageCommuteMinutes: '0-20',
      averageCommuteMiles: '0-15',
      primarilyStopAndGo: true,
      longPeriodsNoDriving: true,
      dailyStops: '0-3',
    });
  });

  test.each(Object.keys(required))('is not sent without %s', async (name) => {
    const requests = serveApi({});
    const products$ = service.loadBatteryRecommendationProducts(fakeVehicle(), answersWith({ [name]: '' }));
    await expect(firstValueFrom(products$)).rejects.toThrow(
      'Some of the required questionnaire data is missing',
    );
    expect(requests).toEqual([]);
  });
});

describe('the recommended products', () => {
  const load = () =>
    firstValueFrom(service.loadBatteryRecommendationProducts(fakeVehicle(), answersWith({})));

  test('are found by SKU, keep the order of recommendation, and get their reasons by part number', async () => {
    const products = [
      fakeProduct({ id: 'D', partNumber: 'P-B' }),
      fakeProduct({ id: 'C', partNumber: 'renamed' }),
      fakeProduct({ id: 'B', partNumber: 'P-B' }),
    ];
    const recommendations = ['unsold', 'B', 'C', 'D'].map((sku) => recommendationOf(sku));
    serveApi({
      'GET /recommendations/batteries': { data: { recommendations } },
      'GET /products': { data: { products } },
    });
    expect((await load()).map(({ product, reasonCodes }) => [product.id, reasonCodes])).toEqual([
      ['B', ['Reason for B']],
      ['C', undefined],
      ['D', ['Reason for B']],
    ]);
  });

  test('are not requested without a recommendation', async () => {
    const requests = serveApi({ 'GET /recommendations/batteries': { data: { recommendations: [] } } });
    expect(await load()).toEqual([]);
    expect(requests).toHaveLength(1);
  });
});
