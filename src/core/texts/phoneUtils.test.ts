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
