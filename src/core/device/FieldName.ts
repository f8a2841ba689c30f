/** The field names shared by all address forms. */
export enum FieldName {
  ADDRESS_1 = 'addressLine1',
  ADDRESS_2 = 'addressLine2',
  CITY = 'city',
  STATE = 'state',
  ZIP = 'zipCode',
  COUNTRY = 'country',
}
