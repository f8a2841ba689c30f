/*
 * Tests which recommendation requests are accepted, and that the battery query turns its text
 * values into numbers and booleans.
 */
import { BatteryRecommendationRequestSchema, RecommendationRequestSchema } from './recommendation';

// An empty spot list is valid. Spots and regions are matched exactly, case included: 'CA' passes
// and 'ca' fails.
test.each([
  [{ spots: [] }, true],
  [{ spots: ['cart_rr'], region: 'CA' }, true],
  [{ spots: ['Cart'] }, false],
  [{ spots: [], region: 'ca' }, false],
])('the recommendation request %j: %p', (fields, valid) => {
  const request = { appId: 'app', trackingId: '1', url: 'APPCART', ...fields };
  expect(RecommendationRequestSchema.safeParse(request).success).toBe(valid);
});

test('the answers for a battery are parsed from strings', () => {
  const switches = {
    infotainmentOrElectronicPlugins: 'false',
    longPeriodsNoDriving: 'true',
    premiumAudioOrPackage: 'false',
    primarilyStopAndGo: 'false',
    startStop: 'false',
    winchOrSnowPlow: 'false',
  };
  const query = {
    ...switches,
    averageCommuteMiles: '45+',
    averageCommuteMinutes: '0-20',
    batteryAge: '0',
    dailyStops: '9+',
    zip: '60606-1234',
    vehicleId: '42',
  };
  expect(BatteryRecommendationRequestSchema.parse(query)).toMatchObject({
    batteryAge: 0,
    longPeriodsNoDriving: true,
    startStop: false,
  });
  // Each fault breaks one field of the valid query: a number where a range label is expected, a
  // ZIP code of four digits, and a word that is not read as a boolean.
  for (const fault of [{ dailyStops: 10 }, { zip: '6060' }, { startStop: 'no' }]) {
    expect(BatteryRecommendationRequestSchema.safeParse({ ...query, ...fault }).success).toBe(false);
  }
});
