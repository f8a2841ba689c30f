import type { FieldFormatter } from './FieldFormatter';

/** iPhones write the curly apostrophe, which an address must not contain. */
export const apostropheFormatter: FieldFormatter = {
  internalToVisual: (value) => value,
  visualToInternal: (text) => text.replace(/[‘’]/g, "'"),
};
