/** Who wrote an answer. */
export enum AnswerType {
  PRODUCT_OWNER = 'Product Owner',
  VERIFIED_REPLY = 'Verified Reply',
  OPEN_REPLY = 'Open Reply',
}

/** What a question about the product may concern, in the order offered. */
export const productQuestionCategories = [
  'Compatibility',
  'Specifications',
  'Product Quality',
  'Materials',
  'Instructions and Installation',
  'Usage',
] as const;

/** What a question about the store's service may concern, in the order offered. */
export const serviceQuestionCategories = [
  'Customer Service',
  'Shipping',
  'In Stock',
  'Pricing',
  'Quantity',
] as const;
