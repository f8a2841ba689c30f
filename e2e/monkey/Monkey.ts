import type { Page } from 'playwright-core';
import type { Shopper } from '../shopper';
import type { Curiosity } from './Curiosity';
import type { Dice } from './dice';
import type { Screen } from './Screen';
import type { UnreliableSandbox } from './unreliableSandbox';

/** Records a finding, with a screenshot. Those that differ only in the digits of their `summary` count as one. */
export type Report = (summary: string, details?: string) => void;

/** What actions and checks work with during one visit. */
export interface Monkey {
  page: Page;
  shopper: Shopper;
  screen: Screen;
  sandbox: UnreliableSandbox;
  dice: Dice;
  curiosity: Curiosity;
  os: 'android' | 'ios';
  /** Routes that this visitor may open directly, with their params. */
  shortcuts: { name: string; params?: object }[];
  /** Counts one action, such as a tap or a typed text, and adds it to the visit's trail. */
  note: (action: string) => void;
  report: Report;
}
