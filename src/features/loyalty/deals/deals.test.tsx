import type { Deal } from '@client/contract/content/deal';
import { serveApi } from '@test/serveApi';
import { act, renderHook } from '@testing-library/react-native';
import { firstValueFrom } from 'rxjs';
import { DealService } from './DealService';
import { getExpiresLabel } from './dealTexts';
import { generateDealDetailGroups } from './generateDealDetailGroups';
import { useRibbonLabel } from './useRibbonLabel';

const deal = (fields: object): Deal => ({ type: 'other', id: '1', title: 'Deal', details: [], ...fields });
const expiresTimeZone = 'America/New_York';

test.each([
  [
    ['7', '100', '20'],
    ['100', '20', '7'],
  ],
  [
    ['b', 'c', 'a'],
    ['b', 'c', 'a'],
  ],
])('deals %j are ordered %j', async (ids, expected) => {
  serveApi({ 'GET /deals': { data: { deals: ids.map((id) => deal({ id })), remarks: [] } } });
  const { deals } = await firstValueFrom(DealService.getDeals({}));
  expect(deals.map(({ id }) => id)).toEqual(expected);
});

test.each([
  [{ expires: Date.UTC(2025, 2, 8, 4), expiresTimeZone }, 'Expires 3/7/2025'],
  [{ expires: Date.UTC(2025, 2, 8, 4), expiresTimeZone: 'Asia/Tokyo' }, 'Expires 3/8/2025'],
  [{ expires: 0, expiresTimeZone }, 'No expiration'],
  [{ expires: 5 }, 'No expiration'],
])('the expiry of %j reads %s', (fields, label) => expect(getExpiresLabel(deal(fields))).toBe(label));

test('details are grouped under their headings', () => {
  const text = { type: 'text', text: 'A' } as const;
  const link = { type: 'link', text: 'L', url: '/l' } as const;
  expect(generateDealDetailGroups({ details: [text, { type: 'heading', text: 'H' }, text, link] })).toEqual([
    { items: [text] },
    { headingText: 'H', items: [text, link] },
  ]);
});

describe('the ribbon', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());
  const show = (left: number, fields = {}) => {
    const offer = deal({
      limitedTimeOffer: true,
      highlight: 'Hot',
      expires: Date.now() + left,
      expiresTimeZone,
      ...fields,
    });
    return renderHook(() => useRibbonLabel(offer));
  };

  test.each([
    [59_900, '59s'],
    [3_600_000, '1h 0m 0s'],
    [86_405_000, '1d 0h 0m 5s'],
  ])('shows %i ms as %s', async (left, text) => {
    expect((await show(left)).result.current?.text).toBe(`Limited Time ${text}`);
  });

  test('counts down and disappears, highlight and all', async () => {
    const { result } = await show(2000);
    await act(async () => jest.advanceTimersByTime(1000));
    expect(result.current?.text).toBe('Limited Time 1s');
    await act(async () => jest.advanceTimersByTime(1000));
    expect(result.current).toBeUndefined();
  });

  test('shows the highlight of an offer without a time zone', async () => {
    expect((await show(2000, { expiresTimeZone: undefined })).result.current?.text).toBe('Hot');
  });
});
