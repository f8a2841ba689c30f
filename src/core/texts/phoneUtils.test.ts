import { getCountries, getCountryCallingCode, parsePhoneNumberFromString } from 'libphonenumber-js';
import {
  getFormattedNational,
  getMessageURI,
  getNonFormattedNational,
  getPhoneURI,
  isValidPhoneNumber,
} from './phoneUtils';

it.each([
  ['9195550142', 'tel:+1-919-555-0142', 'sms:+19195550142', '(919) 555-0142'],
  ['19195550142', 'tel:+1-919-555-0142', 'sms:+19195550142', '(919) 555-0142'],
  ['919555014', 'tel:919555014', 'sms:919555014', '919555014'],
  ['1195550142', 'tel:1195550142', 'sms:1195550142', '1195550142'],
  ['(919) 555-0142', 'tel:(919) 555-0142', 'sms:(919) 555-0142', '(919) 555-0142'],
  ['+18005556782', 'tel:+18005556782', 'sms:+18005556782', '+18005556782'],
])('writes complete numbers alone in their own forms: %s', (text, call, message, national) => {
  expect([getPhoneURI(text), getMessageURI(text), getFormattedNational(text)]).toEqual([
    call,
    message,
    national,
  ]);
});

it('finds the digits of a number written in any way', () => {
  expect(['+1 (919) 555-0142', '9195550142', '', '1', 'call me'].map(getNonFormattedNational)).toEqual([
    '9195550142',
    '9195550142',
    undefined,
    undefined,
    undefined,
  ]);
});

it.each([
  ['9195550142', true],
  ['14165550142', true], // Toronto
  ['7875550142', true], // Puerto Rico
  ['2425550142', false], // the Bahamas
  ['0000000000', false],
  ['(919) 555-0142', false],
])('takes %s for a number of the shop’s regions: %s', (text, isValid) => {
  expect(isValidPhoneNumber(text)).toBe(isValid);
});

describe('agrees with libphonenumber-js, which is too heavy to ship,', () => {
  const parse = (text: string) => parsePhoneNumberFromString(text, 'US');
  const regions: unknown[] = ['US', 'CA', 'PR', 'GU', 'MP', 'AS', 'VI'];

  it('on every area code', () => {
    const numbers = Array.from({ length: 1000 }, (_, area) => String(area).padStart(3, '0'))
      // The library reads 011 as the prefix for calls abroad.
      .filter((area) => area !== '011')
      .flatMap((area) => [`1${area}2220142`, `1${area}1220142`]);
    const differing = numbers.filter((text) => {
      const number = parse(text);
      return (
        isValidPhoneNumber(text) !== (number?.isValid() && regions.includes(number.country)) ||
        getFormattedNational(text) !== number?.formatNational() ||
        getPhoneURI(text) !== `tel:${number.formatInternational().replaceAll(' ', '-')}`
      );
    });
    expect(differing).toEqual([]);
  });

  it.each([
    '91955501423',
    '191955501423',
    '(919) 555-0142',
    '1919.555.0142',
    'Tel: +1 919 555 0142 ext. 12',
    '٩١٩٥٥٥٠١٤٢',
    '۹۱۹۵۵۵۰۱۴۲',
    '９１９５５５０１４２',
    '[919] 555\u22120142',
    '\u202d919\u200b555\u20600142\u202c',
  ])('at every key of %s', (text) => {
    const steps = [...text].map((_, index) => text.slice(0, index + 1));
    expect(steps.map(getNonFormattedNational)).toEqual(steps.map((step) => parse(step)?.nationalNumber));
  });

  it('on where a country code ends', () => {
    const numbers = getCountries().map((country) => `+${getCountryCallingCode(country)} 2345`);
    expect(numbers.map(getNonFormattedNational)).toEqual(numbers.map((text) => parse(text)?.nationalNumber));
  });
});
