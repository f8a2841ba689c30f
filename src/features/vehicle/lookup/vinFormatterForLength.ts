import type { FieldFormatter } from '@/ui/validation/FieldFormatter';

/** Cuts what is longer. */
export const vinFormatterForLength = (length: number): FieldFormatter => ({
  internalToVisual: (value) => value.slice(0, length),
  visualToInternal: (text) => text.slice(0, length),
});
