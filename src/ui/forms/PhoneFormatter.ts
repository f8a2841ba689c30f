import { getFormattedNational, getNonFormattedNational } from '@/core/texts/phoneUtils';
import type { FieldFormatter } from '../validation/FieldFormatter';

/** Keeps the ten digits of a phone number and shows them as "(919) 555-0142". */
export const PhoneFormatter: FieldFormatter = {
  internalToVisual: getFormattedNational,
  visualToInternal: (text) => getNonFormattedNational(text) || text,
};
