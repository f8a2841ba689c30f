import { loggedMessages } from '@test/log';
import type { SearchPreferences } from '@/core/catalog/searchPreferences';
import { categoryFilterReducer, toCategoryPaths } from './categoryFilterReducer';
import { toOptionsByFacet, upgradeRawFilterOption } from './facetOptions';
import { type FilterAction, filterReducer, toFilterOptions } from './filterReducer';
import { getFilterByVehicleModulePageDetail, getTopFilterSectonPageDetail } from './refinementAnalytics';
import { fakeFacet, fakeOption } from './searchFixture';

const facets = [fakeFacet('brand', 'Brand', ['Ace', 'Bolt']), fakeFacet('7', 'Size', ['L'])];
const options = toOptionsByFacet(facets);
const [ace, bolt, large] = [fakeOption('brand', 'Ace'), fakeOption('brand', 'Bolt'), fakeOption('7', 'L')];
const gone = { ...fakeOption('brand', 'Gone'), count: 9 };

it.each<[string, FilterAction[], object[]]>([
  [
    'takes the offered counts and drops the rest',
    [{ type: 'reset', options, selected: [{ ...ace, count: 9 }, gone] }],
    [ace],
  ],
  [
    'can keep what is not offered',
    [{ type: 'reset', options, selected: [gone], skipNonSelectableFiltersCleanup: true }],
    [gone],
  ],
  [
    'groups by facet in the order of selection',
    [
      { type: 'reset', options, selected: [bolt, large] },
      { type: 'add', option: ace },
    ],
    [bolt, ace, large],
  ],
  [
    'removes all repeats',
    [
      { type: 'reset', options, selected: [ace, bolt, ace] },
      { type: 'remove', option: ace },
    ],
    [bolt],
  ],
  [
    'forgets the place of an emptied facet',
    [
      { type: 'reset', options, selected: [ace, large] },
      { type: 'remove', option: ace },
      { type: 'add', option: bolt },
    ],
    [large, bolt],
  ],
  [
    'ignores the removal of another value',
    [
      { type: 'add', option: ace },
      { type: 'remove', option: bolt },
    ],
    [ace],
  ],
  ['is cleared', [{ type: 'add', option: ace }, { type: 'clear' }], []],
])('a facet selection %s', (_, actions, expected) => {
  expect(toFilterOptions(actions.reduce(filterReducer, new Map()))).toEqual(expected);
});

it('keeps categories in the order of selection, whatever their ids', () => {
  const [pads, rotors, oil] = [
    { topId: '20', subId: '1' },
    { topId: '20', subId: '2' },
    { topId: '10', subId: '3' },
  ];
  const first = categoryFilterReducer(new Map(), { type: 'reset', selected: [pads, oil] });
  const second = categoryFilterReducer(first, { type: 'remove', path: pads });
  expect(toCategoryPaths(second)).toEqual([oil]);
  expect(toCategoryPaths(categoryFilterReducer(second, { type: 'add', path: rotors }))).toEqual([
    rotors,
    oil,
  ]);
  expect(toCategoryPaths(first)).toEqual([pads, oil]);
});

it.each([
  ['brand', 'Ace', ace, []],
  ['colour', 'Ace', undefined, ['Missing facet filter for raw filter option']],
  ['brand', 'Gone', undefined, ['Missing facet value for raw filter option']],
])('upgrades the added filter %s: %s', (key, value, option, warnings) => {
  expect(upgradeRawFilterOption(facets, { key, value })).toEqual(option);
  expect(loggedMessages('warn')).toEqual(warnings);
});

it.each<[SearchPreferences, boolean, string | undefined, string | undefined]>([
  [{ searchPhrase: 'Oil', upc: '1' }, false, 'search - oil', 'via search plp - oil'],
  [{ searchPhrase: 'X1' }, true, 'parts interchange - x1', 'via parts interchange plp - x1'],
  [
    { searchCategory: { name: 'Brakes', groupId: '1' } },
    true,
    'category - brakes',
    'via category plp - brakes',
  ],
  [{ brand: { name: 'Ace', term: 'a' } }, false, 'brand - ace', 'via brand plp - ace'],
  [{ interchangePartNumber: 'X1' }, false, 'parts interchange - x1', 'via parts interchange plp - x1'],
  [{ productIds: ['1'] }, false, 'product ids', 'via product ids plp'],
  [{ upc: '08' }, false, 'parts interchange - 08', 'via parts interchange plp - 08'],
  [{}, false, undefined, undefined],
])('describes the page of %j', (search, hasInterchangeableParts, pills, vehicleSwitch) => {
  expect(getTopFilterSectonPageDetail(search, hasInterchangeableParts)).toBe(pills);
  expect(getFilterByVehicleModulePageDetail(search, hasInterchangeableParts)).toBe(vehicleSwitch);
});
