/** The fields of an address by the names that all address forms give them. */
export enum FieldName {
  ADDRESS_1 = 'addressLine1',
  ADDRESS_2 = 'addressLine2',
  CITY = 'city',
  STATE = 'state',
  ZIP = 'zipCode',
  COUNTRY = 'country',
}
