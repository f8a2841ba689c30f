import type { FieldFormatter } from '@/ui/validation/FieldFormatter';

/** Shows a text of cents as dollars, so that each typed digit enters from the right. */
class PriceFormatter implements FieldFormatter {
  // Created on first use, because that is slow on phones.
  private currency: Intl.NumberFormat | undefined;

  formatCurrency(amount: number): string {
    this.currency ??= new Intl.NumberFormat('en-US', {
      style: 'currency',
      currency: 'USD',
      minimumFractionDigits: 2,
    });
    return this.currency.format(amount);
  }

  internalToVisual(text: string): string {
    return this.formatCurrency(Number(text.replace(/[$.,]/g, '')) / 100);
  }

  visualToInternal(text: string): string {
    return text.replace(/\D/g, '');
  }
}

export const priceFormatter = new PriceFormatter();
