/*
 * Checks which deliveries and vendor updates the delivery engine schemas accept, and what parsing
 * keeps or drops. The tables spread one change over a valid base object, so a refused row fails
 * because of that change alone. Accepted vendor updates must also come back equal to their input,
 * which ties the tests to where the schemas are loose and where they strip unknown keys.
 */
import {
  DeliveryAddressSchema,
  DeliveryEngineDeliveryRequestSchema,
  DeliveryEngineProductSchema,
  VendorUpdateSchema,
} from './deliveryEngine';

/**
 * Holds just the required fields; the rows below add coordinates or replace the ZIP code.
 */
const address = { addressLine1: '12 Oak Street', city: 'Chicago', state: 'Illinois', zip: '60606' };

// Coordinates may be absent or null, while the four digits of '6060' do not make a ZIP code.
test.each([
  [{}, true],
  [{ latitude: null, longitude: null }, true],
  [{ zip: '6060' }, false],
])('an address with %j can be validated: %s', (change, expected) => {
  expect(DeliveryAddressSchema.safeParse({ ...address, ...change }).success).toBe(expected);
});

/**
 * The text 'N' fits the product of a delivery request, which replaces the boolean hazard flag of
 * the base product.
 */
const product = { name: 'Brake pads', quantity: 1, identifier: { sku: '10435712' }, value: 20, hazmat: 'N' };
const request = {
  customer: { firstName: 'Ann', lastName: 'Miller', phone: '9195550142' },
  deliveryMethod: 'SDD',
  vendor: 'doordash',
  orvLocationId: '5042',
  deliveryAddress: address,
  identifier: { orderNumber: '1', release: 'A' },
  items: [product],
  windowId: 'W1',
};

// The spread is shallow: { identifier: { release: 'A' } } replaces the whole identifier, so
// orderNumber is gone and the request fails.
test.each([
  ['as it is', {}, true],
  ['without items', { items: [] }, false],
  ['without order number', { identifier: { release: 'A' } }, false],
  ['with a hazard flag that is no text', { items: [{ ...product, hazmat: true }] }, false],
])('a delivery is requested for %s: %s', (_, change, expected) => {
  expect(DeliveryEngineDeliveryRequestSchema.safeParse({ ...request, ...change }).success).toBe(expected);
});

test("a release keeps all its identifiers, while a product's hazard is yes or no", () => {
  // The identifier object is loose, so release comes through although the schema names only
  // orderNumber.
  expect(DeliveryEngineDeliveryRequestSchema.parse(request).identifier).toEqual(request.identifier);
  expect(DeliveryEngineProductSchema.safeParse({ ...product, hazmat: true }).success).toBe(true);
});

/**
 * The extra key sits inside data, which is loose, and latitude is text, which the schema accepts
 * beside numbers.
 */
const roadie = {
  event: 'shipment.canceled',
  data: { id: 1, occurred_at: '', reference_id: '', tracking_number: '', latitude: '36.70662', extra: 1 },
};
const person = { phone_number: '', first_name: '', last_name: '' };
const place = { city: '', state: '', street: '', zip_code: '' };
/**
 * Optional fields are left out, and nullable ones are null because their keys must be present. The
 * extra keys in customer, items and delivery show that these three levels are loose.
 */
const doordash = {
  event_category: 'delivery_cancelled',
  created_at: '',
  event_data: null,
  delivery: {
    id: 1,
    driver_reference_tag: null,
    external_store_id: '',
    external_delivery_id: '',
    status: 'cancelled',
    updated_at: '',
    dasher: null,
    dasher_status: 'unassigned',
    customer: { ...person, extra: 1 },
    items: [{ name: '', extra: 1 }],
    quantity: 1,
    order_volume: null,
    order_value: 1,
    fee: 1,
    tip: 0,
    currency: null,
    pickup_window_start_time: '',
    pickup_window_end_time: '',
    delivery_window_start_time: '',
    delivery_window_end_time: '',
    actual_return_time: null,
    quoted_pickup_time: '',
    quoted_delivery_time: '',
    actual_pickup_time: null,
    actual_delivery_time: null,
    contains_alcohol: false,
    dropoff_address: place,
    pickup_address: place,
    allow_unattended_delivery: true,
    signature_required: false,
    team_lift_required: false,
    pickup_instructions: null,
    dropoff_instructions: null,
    barcode_scanning_required: false,
    delivery_tracking_url: '',
    signature_image_url: null,
    rating: null,
    extra: 1,
  },
};
/**
 * Replaces fields inside delivery and keeps its others; a plain spread at the top would lose the
 * whole delivery.
 */
const changedDelivery = (change: object) => ({ ...doordash, delivery: { ...doordash.delivery, ...change } });

// Undefined fails where null passes: event_data and dasher are nullable but not optional.
test.each([
  ['from Roadie', roadie, true],
  ["with DoorDash's spelling from Roadie", { ...roadie, event: 'shipment.cancelled' }, false],
  ['from DoorDash', doordash, true],
  ['without event data', { ...doordash, event_data: undefined }, false],
  ['that does not tell the dasher', changedDelivery({ dasher: undefined }), false],
  ["with a delivery's status for the dasher", changedDelivery({ dasher_status: 'delivered' }), false],
])('takes an update %s: %s', (_, update, expected) => {
  const result = VendorUpdateSchema.safeParse(update);
  expect(result.success).toBe(expected);
  // Equality, not just success, is needed here: a stripped extra key would still parse but would
  // make this fail.
  if (expected) expect(result.data).toEqual(update);
});

test('drops what an update has beside its known fields', () => {
  // Here extra stands beside event and data, where the object is not loose, so it disappears,
  // while the extra inside data stays.
  expect(VendorUpdateSchema.parse({ ...roadie, extra: 1 })).toEqual(roadie);
});
