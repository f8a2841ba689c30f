/*
 * Checks that the content ids used by the app lead to components. Answers go through getComponent,
 * which parses them with the contract's schema, so content of the wrong shape fails even where a
 * test looks at no field.
 */
import { ComponentSchema } from '@client/contract/content/component';
import { testApi } from './testApi';

const api = testApi();
const getComponent = async (id: string) => ComponentSchema.parse(await api.send(`GET /component/${id}`));

test('every page that the app links to is there', async () => {
  // These are the ids without their common prefix, which is added in the loop below.
  const pages = [
    ...['TERMS_MOBILE', 'RETURNS', 'HELP', 'RECALLS', 'PRIVACY_NOTICE', 'PRICINGPOLICY', 'LOANER_TOOLS'],
    ...['ACCESSIBILITY_STATEMENT', 'TERMSCOND', 'INSTOREPICKUP', 'VELMORA_LOYALTY', 'TERMS_PURCHASE'],
    ...['SALESTAX', 'PAYMENTMETHODS', 'WARRANTIES', 'CONTACT_US', 'SHIPPINGINFO', 'VELMORA_BONUS_POINTS'],
    ...['SAME_DAY_DELIVERY', 'GAS_REWARDS', 'FIND_MY_MECHANIC', 'TRUCK_ACCESSORIES', 'KELMONT_BATTERIES'],
    ...[
      'CAR_AND_TRUCK_BRAKES',
      'BATERIAS_KELMONT',
      'WASH_WAX',
      'WIPER_BLADES',
      'HEADLIGHTS',
      'KELMONT_TOOLS',
    ],
    ...['CAR_AIR_CONDITIONING_REPAIR', 'HERRAMIENTAS_KELMONT', 'MOTORCYCLE', 'TRAILER_HITCH_BUYERS_GUIDE'],
    ...['CAR_AIR_CONDITIONING_RECHARGE', 'SPARK_PLUG_REPLACEMENT_AND_TUNE_UP', 'SHOCKS_STRUTS'],
    ...['DISASTER_PREPAREDNESS_KIT', 'ELECTRIC_VEHICLE', 'VEHICULOS_ELECTRICOS'],
  ];
  // Pages are fetched one after another, so the first one that is missing or malformed ends the
  // test.
  for (const page of pages) await getComponent(`WEB_O_${page}`);
});

test('content is returned alone, combined or not at all', async () => {
  expect(await getComponent('purchase_terms')).toMatchObject({
    type: 'html',
    source: 'https://www.orv-shop.example',
  });
  expect(await getComponent('WEB_O_SAMPLES_TILES')).toMatchObject({ type: 'tiles' });
  expect(await getComponent('WEB_O_SAMPLES_ALL')).toMatchObject({ type: 'Combination' });
  expect(await getComponent('WEB_CATEGORY_PAGE_INFO_BANNER_SNOW_PLOWS_14520')).toBeDefined();
  // Sent directly rather than through getComponent, because the expected answer is an error and
  // not a component.
  expect(await api.send('GET /component/WEB_O_NOWHERE')).toMatchObject({ name: 'NotFoundError' });
});
