/** Who wrote an answer. */
export enum AnswerType {
  PRODUCT_OWNER = 'Product Owner',
  VERIFIED_REPLY = 'Verified Reply',
  OPEN_REPLY = 'Open Reply',
}

/** The categories of product questions, in display order. */
export const productQuestionCategories = [
  'Compatibility',
  'Specifications',
  'Product Quality',
  'Materials',
  'Instructions and Installation',
  'Usage',
] as const;

/** The categories of service questions, in display order. */
export const serviceQuestionCategories = [
  'Customer Service',
  'Shipping',
  'In Stock',
  'Pricing',
  'Quantity',
] as const;
