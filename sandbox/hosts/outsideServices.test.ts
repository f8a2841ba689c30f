/*
 * Sends requests to the simulated services through one test host and checks what comes back for
 * card tokens, address searches, media uploads and surveys. The addresses come from the sandbox
 * environment, except for the survey's, which is written out. Small helpers reduce an answer to
 * the few values that a test compares.
 */
import { VerifiableTokenizedCreditCardSchema } from '@client/contract/commerce/payment';
import environment from '../../environments/sandbox.json';
import { testHost } from './testHost';

const request = testHost();

describe('the card gateway', () => {
  const visa = {
    cardNumber: '4111111111111111',
    cardExpirationMonth: '09',
    cardExpirationYear: '2031',
    cardType: '001',
  };
  // Returns the status beside the body, so that a refusal can be compared as one value.
  const tokenize = async (cardInfo: object) => {
    const response = await request(`${environment.CYBERSOURCE_BASE_URL}/flex/v1/tokens`, {
      method: 'POST',
      headers: { 'content-type': 'application/json;charset=UTF-8' },
      body: JSON.stringify({ keyId: 'key', cardInfo }),
    });
    return { status: response.status, body: await response.json() };
  };

  test('returns a token that hides the number', async () => {
    const { body } = await tokenize(visa);
    // The answer must fit the client's contract before its fields are compared. The mask keeps the
    // first six and the last four digits.
    expect(VerifiableTokenizedCreditCardSchema.parse(body)).toMatchObject({
      keyId: 'key',
      maskedPan: '411111XXXXXX1111',
    });
    // Searches the whole answer, since the number could also be in a field that the schema does
    // not know.
    expect(JSON.stringify(body)).not.toContain(visa.cardNumber);
  });

  // Each case changes one field of a valid card. The wrong number ends in 2 instead of 1, which
  // moves its check sum from 30 to 31. The refused number has a correct sum of 20, so it passes
  // the digit check and is turned away for being that number.
  test.each([
    ['a wrong number', { cardNumber: '4111111111111112' }, 'The card number is invalid'],
    ['a card that it refuses', { cardNumber: '4000000000000127' }, 'The card was refused'],
    ['a month with one digit', { cardExpirationMonth: '9' }, 'The expiration month is invalid'],
  ])('refuses %s', async (_case, change, message) => {
    // The list of details has exactly one entry, which shows that the unchanged fields raised no
    // complaint.
    expect(await tokenize({ ...visa, ...change })).toEqual({
      status: 400,
      body: {
        responseStatus: expect.objectContaining({
          reason: 'VALIDATION_ERROR',
          details: [expect.objectContaining({ message })],
        }),
      },
    });
  });
});

describe('the map service', () => {
  // The key is appended with an ampersand, so a path must already contain a query.
  const find = async (path: string) =>
    (await request(`${environment.GOOGLE_MAPS_URL}/${path}&key=sandbox`)).json();
  // Maps the first type of each component to its short name, as in { locality: 'Columbus' };
  // further types are ignored.
  const componentsOf = (place: { address_components: { types: string[]; short_name: string }[] }) =>
    Object.fromEntries(place.address_components.map(({ types, short_name }) => [types[0], short_name]));

  // Some queries stop in the middle of a word: "mark" has to become Market Street and "por"
  // Portland. The first one names no city, and its coordinates are those of Austin.
  test.each([
    [
      'a house number, near Austin',
      'input=12+mark&location=30.27,-97.74',
      '12 Market Street, Austin, TX 78704, USA',
    ],
    [
      'a street and the beginning of a city',
      'input=8+oak+street,+por',
      '8 Oak Street, Portland, OR 97214, USA',
    ],
    ['a city', 'input=salt+l', 'Salt Lake City, UT 84111, USA'],
    ['a ZIP code', 'input=43206', 'Columbus, OH 43206, USA'],
  ])('suggests for %s', async (_case, query, description) => {
    const { predictions } = await find(`place/autocomplete/json?${query}`);
    // Looks at the first prediction alone, so the order matters and others may follow it.
    expect(predictions[0]).toMatchObject({ description, types: expect.arrayContaining(['geocode']) });
  });

  test('returns the parts of a suggested address', async () => {
    const { predictions } = await find('place/autocomplete/json?input=12+main+street,+columbus');
    // The id comes from the prediction itself, so the two operations are tested together, in the
    // order in which an address is chosen. It is encoded because it becomes part of a query.
    const { result } = await find(
      `place/details/json?place_id=${encodeURIComponent(predictions[0].place_id)}`,
    );
    expect(componentsOf(result)).toEqual({
      street_number: '12',
      route: 'Main Street',
      locality: 'Columbus',
      administrative_area_level_1: 'OH',
      postal_code: '43215',
      country: 'US',
    });
  });

  // The second query names no city, yet the result must have one: Cleveland, with the ZIP code
  // 44109. The last one goes from coordinates to a place.
  test.each([
    ['address=Denver,+CO', { locality: 'Denver', country: 'US' }],
    [
      'address=4160+Pearl+Road,+44109',
      { locality: 'Cleveland', street_number: '4160', postal_code: '44109' },
    ],
    ['latlng=43.7,-79.4', { locality: 'Toronto', country: 'CA' }],
  ])('finds %s', async (query, components) => {
    const { results } = await find(`geocode/json?${query}`);
    expect(componentsOf(results[0])).toMatchObject(components);
  });

  test('finds nothing, and requires a key', async () => {
    expect(await find('geocode/json?address=Atlantis')).toEqual({ results: [] });
    // Written out because find would add the key that has to be absent here.
    const refused = await request(`${environment.GOOGLE_MAPS_URL}/geocode/json?address=Denver`);
    expect(await refused.json()).toMatchObject({ error_message: expect.any(String) });
  });
});

test('the media host stores a picture, and returns its size', async () => {
  // No content type is set, because it has to contain the form's boundary, which is chosen when
  // the form is encoded.
  const upload = (fields: Record<string, string | Blob>) => {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    return request(environment.CLOUDINARY_FILE_UPLOAD_URL, {
      method: 'POST',
      body: form as unknown as BodyInit,
    });
  };
  // The header alone supplies the size of 640 by 360 that is expected below. The zeros after it
  // bring the upload to more than 2 MB, above Fastify's default limit of 1 MB, so it gets through
  // only with the host's own limit.
  const header = Buffer.from('89504e470d0a1a0a0000000d49484452000002800000016808060000', 'hex');
  const picture = Buffer.concat([header, Buffer.alloc(2 * 1024 * 1024)]);
  // The type begins with "photo/", so that the later check for image/png proves the change that
  // the host makes when it serves the file.
  const file = new File([new Uint8Array(picture)], 'brakes.png', { type: 'photo/png' });

  const response = await (await upload({ upload_preset: 'review-image', file })).json();
  expect(response).toMatchObject({
    bytes: picture.length,
    width: 640,
    height: 360,
    public_id: expect.any(String),
  });

  const kept = await request(response.url);
  expect(kept.headers.get('content-type')).toBe('image/png');
  expect(Buffer.from(await kept.arrayBuffer()).equals(picture)).toBe(true);

  expect((await upload({ upload_preset: 'review-image' })).status).toBe(400);
});

test('a survey has a submit button until it is answered', async () => {
  const url = 'https://survey.orv-shop.example/checkout';
  const send = async (answers: string) => {
    const response = await request(url, {
      method: 'POST',
      headers: { 'content-type': 'application/x-www-form-urlencoded' },
      body: answers,
    });
    // With the global flag, match returns the names it finds as a list, or null when there are
    // none. That is why the answered survey is checked with toBeNull.
    return (await response.text()).match(/sg_\w+/g);
  };
  // The opening page has neither button, and go=next leads to a page with both. Submitting an
  // empty wish shows the same buttons again, while a filled one ends the survey.
  expect(await (await request(`${url}?userType=guest`)).text()).not.toMatch(/sg_(Back|Submit)Button/);
  expect(await send('go=next')).toEqual(['sg_BackButton', 'sg_SubmitButton']);
  expect(await send('go=submit&wish=')).toEqual(['sg_BackButton', 'sg_SubmitButton']);
  expect(await send('go=submit&wish=Nothing')).toBeNull();
});
