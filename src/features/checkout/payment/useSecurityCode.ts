import { useEffect } from 'react';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useFollowed } from '@/ui/forms/useFollowed';
import { getCardTypeFromMaskedPan } from '@/ui/validation/cardUtils';
import type { StoredCardProps } from './paymentSectionProps';

/** Fits the security code field to the shown card, and reports its validity to the host. */
export function useSecurityCode({ cvcProps, setIsCvcValid }: StoredCardProps, maskedPan: string | undefined) {
  const field = useFollowed(cvcProps.cvcField);
  const { isValid } = field;
  const report = useStableCallback(setIsCvcValid);
  useEffect(() => report(isValid), [isValid]);

  const resetFor = useStableCallback((number: string) => {
    const brand = getCardTypeFromMaskedPan(number);
    if (!brand) return;
    cvcProps.setCvcLength(brand.code.size);
    field.setValue('');
  });
  useEffect(() => {
    if (maskedPan) resetFor(maskedPan);
  }, [maskedPan]);

  // The value is read last, so that typing doesn't render the section.
  return { isValid, hasExternalError: !field.focused && !isValid && !!field.value };
}
