import type { Deal } from '@client/contract/content/deal';
import { useEffect, useState } from 'react';

export enum RibbonLabelType {
  Fixed = 'Fixed',
  Dynamic = 'Dynamic',
}

type RibbonLabel = { type: RibbonLabelType; text: string };

/** The deal's highlight or, for a limited-time offer, a countdown that disappears when the time is up. */
export function useRibbonLabel(deal: Deal): RibbonLabel | undefined {
  const end = deal.limitedTimeOffer && deal.expiresTimeZone ? deal.expires : undefined;
  const [, setTicks] = useState(0);
  const remaining = end === undefined ? 0 : end - Date.now();
  const isCounting = remaining > 0;
  useEffect(() => {
    if (!isCounting) return;
    const timer = setInterval(() => setTicks((ticks) => ticks + 1), 1000);
    return () => clearInterval(timer);
  }, [isCounting]);

  if (isCounting) return { type: RibbonLabelType.Dynamic, text: `Limited Time ${formatLabel(remaining)}` };
  return end === undefined && deal.highlight
    ? { type: RibbonLabelType.Fixed, text: deal.highlight }
    : undefined;
}

function formatLabel(milliseconds: number): string {
  const seconds = Math.floor(milliseconds / 1000);
  const minutes = Math.floor(seconds / 60);
  const hours = Math.floor(minutes / 60);
  const days = Math.floor(hours / 24);
  return [days && `${days}d`, hours && `${hours % 24}h`, minutes && `${minutes % 60}m`, `${seconds % 60}s`]
    .filter(Boolean)
    .join(' ');
}
