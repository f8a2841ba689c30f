import { AddressInputSchema, AddressSchema } from '../../contract/customer/address';
import { getErrorFromParse } from './getErrorFromParse';
import { parseAddressInput } from './parseAddressInput';

const valid = {
  firstName: 'Ada',
  lastName: 'Miller',
  addressLine1: '12 Elm Street',
  city: 'Durham',
  state: 'NC',
  zipCode: '27701',
  isDefaultUserAddress: false,
  isPayPalAddress: false,
};
const values = [
  undefined,
  null,
  true,
  7,
  {},
  '',
  'NC',
  'nc',
  'NCX',
  '9195550100',
  '919555010',
  '91955501000',
];

function expectSameAsSchema(address: object) {
  const [own, schema] = [parseAddressInput(address), AddressInputSchema.safeParse(address)].map((result) =>
    result.success ? result.data : getErrorFromParse(result, 'body').data,
  );
  expect(own).toStrictEqual(schema);
}

it.each([...Object.keys({ ...AddressSchema.shape, ...AddressInputSchema.shape }), 'unknownField'])(
  'agrees with the schema on any value of %s',
  (field) => {
    for (const value of values) expectSameAsSchema({ ...valid, [field]: value });
  },
);

it('reports every missing field, as the schema does', () => expectSameAsSchema({}));
