import * as validators from './formValidators';

// The validator, values that pass, values that fail, and the message.
type Case = [
  name: string,
  validator: (value: never) => string | undefined,
  passing: unknown[],
  failing: unknown[],
  message: string,
];

const {
  alphaNumeric,
  dateAfterValidator,
  dateBeforeValidator,
  dateValidator,
  emailValidator,
  isRequired,
  passwordValidation,
  priceValidator,
  stateValidator,
  zipCodeInStateValidator,
} = validators;
const limit = new Date(2026, 4, 20);

const cases: Case[] = [
  ['isRequired', isRequired(), [' ', 'a', true, 1], ['', false, 0, undefined], 'This field is required'],
  ['isNonEmpty', validators.isNonEmpty('Question'), ['a'], ['', '   ', undefined], 'Question is required'],
  [
    'expectedValueValidator',
    validators.expectedValueValidator('27605'),
    ['27605'],
    ['27604', ''],
    'Expected value is 27605',
  ],
  ['expectedValueValidator without a value', validators.expectedValueValidator(), ['27605', ''], [], ''],
  [
    'isEqualValidator',
    validators.isEqualValidator({ a: ['b'] }, 'Differs'),
    [{ a: ['b'] }],
    [{ a: ['c'] }, 'b'],
    'Differs',
  ],
  [
    'minimumLengthOf',
    validators.minimumLengthOf(2),
    ['ab'],
    ['', 'a', undefined],
    'Needs to be at least 2 characters.',
  ],
  ['maximumLengthOf', validators.maximumLengthOf(2), ['', 'ab'], ['abc'], "Can't be more than 2 characters"],
  [
    'hasValidLength',
    validators.hasValidLength('VIN', 2, 3),
    ['ab', 'abc'],
    ['a', 'abcd'],
    'Please provide a valid VIN.',
  ],
  [
    'numeric',
    validators.numeric('order number'),
    ['007'],
    ['', '1a', '1 2'],
    'Please enter a valid order number.',
  ],
  [
    'alphaNumeric with hyphens',
    alphaNumeric(true),
    ['', 'A-1'],
    ['A_1', 'é'],
    'Only alphanumeric and hyphens allowed.',
  ],
  ['alphaNumeric', alphaNumeric(), ['', 'A1'], ['A-1'], 'No special characters allowed.'],
  [
    'priceValidator',
    priceValidator('price'),
    ['0.01', ' 12 '],
    ['', '0', '-1', '1,000', 'a'],
    'Please enter a valid price',
  ],
  [
    'dateValidator',
    dateValidator('date', 'MM/DD/YYYY'),
    ['05/20/2026', '5/2/2026'],
    ['', 'May', '02/31/2026', '13/01/2026'],
    'Please enter a valid date',
  ],
  [
    'dateBeforeValidator',
    dateBeforeValidator('Late', 'MM/DD/YYYY', limit),
    ['05/20/2026'],
    ['05/21/2026', ''],
    'Late',
  ],
  [
    'dateAfterValidator',
    dateAfterValidator('Early', 'MM/DD/YYYY', limit),
    ['05/20/2026'],
    ['05/19/2026', 'a'],
    'Early',
  ],
  [
    'emailValidator',
    emailValidator,
    [' robin.doe+news@mail.example.com '],
    ['a@b', ' ', 'a b@example.com', 'a.@example.com', 'a@-b.com'],
    'Not a valid email format',
  ],
  ['emailValidator', emailValidator, [], ['', undefined], 'Email is required'],
  [
    'phoneValidator',
    validators.phoneValidator,
    ['9195550142'],
    ['(919) 555-0142', '0005550142', ''],
    'Please enter a valid phone number.',
  ],
  [
    'PhoneVerificationCodeValidator',
    validators.PhoneVerificationCodeValidator,
    ['012345'],
    ['12345', '1234567', '12 456'],
    'Please ensure you’ve entered the correct 6 digit verification code.',
  ],
  [
    'nameValidator',
    validators.nameValidator(),
    ['', 'Anna-Maria Lee', 'Ñandú', 'a\\b'],
    [' ', "O'Neil", 'J. Doe', 'R2'],
    'Special characters are not allowed',
  ],
  [
    'addressFieldValidator',
    validators.addressFieldValidator(),
    ['', "12-14 O'Neil & Sons, Apt. #5+"],
    [' ', '12/14', 'Main (rear)'],
    'Special characters are not allowed',
  ],
  [
    'isValidPasswordValidator',
    validators.isValidPasswordValidator('Password'),
    ['abc12!'],
    ['abc123', 'aaaa1!', ''],
    'Password has not met requirements',
  ],
  [
    'isValidCardNumber',
    validators.isValidCardNumber,
    ['4111111111111111'],
    ['4111111111111112', '4111', ''],
    'Please enter a valid card number',
  ],
  // The second has no brand yet; the third has one that the shop doesn't accept.
  [
    'isSupportedPaymentMethod',
    validators.isSupportedPaymentMethod,
    ['378282246310005', '6', ''],
    ['6759649826438453'],
    'This payment method is not currently supported',
  ],
  [
    'isValidCardExpirationDate',
    validators.isValidCardExpirationDate,
    ['12/39'],
    ['13/39', '01/20', ''],
    'Please enter a valid expiration date',
  ],
  ['isValidCVV', validators.isValidCVV(), ['123'], ['12', '1234'], 'Please enter a valid CVV/CVC code'],
  [
    'isValidCVV of four digits',
    validators.isValidCVV(4),
    ['1234'],
    ['123'],
    'Please enter a valid CVV/CVC code',
  ],
  [
    'zipCodeInStateValidator',
    zipCodeInStateValidator('NC'),
    ['27605', '27605-1234'],
    ['2760', '00000', 'abcde', ''],
    'Please enter a valid ZIP code.',
  ],
  [
    'zipCodeInStateValidator',
    zipCodeInStateValidator('NC'),
    [],
    ['90210'],
    'The ZIP code does not match the state.',
  ],
  ['zipCodeInStateValidator without a state', zipCodeInStateValidator(), ['90210'], [], ''],
  ['stateValidator', stateValidator('27605'), ['NC', ''], ['CA'], 'The state does not match the ZIP code.'],
  ['stateValidator before the ZIP code is complete', stateValidator('276'), ['NC', 'CA'], [], ''],
  ['stateValidator without a ZIP code', stateValidator(), ['CA'], [], ''],
];

test.each(cases)('%s', (_name, validator, passing, failing, message) => {
  for (const value of passing) expect([value, validator(value as never)]).toEqual([value, undefined]);
  for (const value of failing) expect([value, validator(value as never)]).toEqual([value, message]);
});

test('the rules for passwords', () => {
  const met = {
    length: true,
    atLeastOneNumber: true,
    atLeastOneLetter: true,
    atLeastOneSpecialChar: true,
    noRepetitiveSymbols: true,
  };
  expect(passwordValidation('aaab1!')).toEqual(met);
  expect(passwordValidation(' ab1! ')).toEqual({ ...met, length: false });
  expect(passwordValidation('aaaa1!')).toEqual({ ...met, noRepetitiveSymbols: false });
  expect(passwordValidation('abc12\\')).toEqual({ ...met, atLeastOneSpecialChar: false });
  expect(passwordValidation()).toEqual({
    length: false,
    atLeastOneNumber: false,
    atLeastOneLetter: false,
    atLeastOneSpecialChar: false,
    noRepetitiveSymbols: true,
  });
  // Every ASCII symbol counts except the backslash.
  const signs = Array.from({ length: 94 }, (_, index) => String.fromCharCode(33 + index)).filter(
    (sign) => !/[a-z\d]/i.test(sign),
  );
  expect(signs.filter((sign) => !passwordValidation(sign).atLeastOneSpecialChar)).toEqual(['\\']);
});

test('places whose ZIP code begins like those of another state', () => {
  const pairs = {
    '06390': 'NY',
    '73301': 'TX',
    '83414': 'WY',
    '88510': 'TX',
    '96799': 'AS',
    '96950': 'MP',
    '00801': 'VI',
    '00901': 'PR',
    '09001': 'AE',
  };
  for (const [zip, state] of Object.entries(pairs))
    expect([zip, zipCodeInStateValidator(state)(zip)]).toEqual([zip, undefined]);
});
