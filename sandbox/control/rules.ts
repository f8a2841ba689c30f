import { z } from 'zod';
import type { JournalEntry } from './JournalEntry';
import { matchesPath } from './matchesPath';

const ActionSchema = z.discriminatedUnion('type', [
  /** Responds with this instead: an object as JSON, a string unchanged. */
  z.strictObject({
    type: z.literal('fail'),
    status: z.int().min(200).max(599),
    headers: z.record(z.string(), z.string()).optional(),
    body: z.json().optional(),
  }),
  /** Responds with 429 in the commerce API's error format. `retryAfter` is in seconds. */
  z.strictObject({
    type: z.literal('tooMany'),
    retryAfter: z.int().min(0).optional(),
  }),
  /** Waits, at most until the rules are removed, then responds normally. */
  z.strictObject({ type: z.literal('delay'), ms: z.int().min(0) }),
  /**
   * Cuts the connection before the operation runs or, with `midBody`, after it, so that only the response is
   * lost.
   */
  z.strictObject({ type: z.literal('cut'), midBody: z.boolean().optional() }),
]);

/** `*` matches any text. Paths of the commerce API start after its version. */
export const PathPatternSchema = z
  .string()
  .regex(/^[/*][^?]*$/, 'A path begins with "/" or "*" and has no query');

export const RuleSchema = z.strictObject({
  method: z.enum(['GET', 'POST', 'PUT', 'PATCH', 'DELETE']).optional(),
  host: z.string().optional(),
  path: PathPatternSchema,
  times: z.union([z.int().min(1), z.literal('always').transform(() => Number.POSITIVE_INFINITY)]).default(1),
  action: ActionSchema,
});

/** What the sandbox does with the next requests of a kind. */
export type Rule = z.input<typeof RuleSchema>;
export type ActiveRule = z.output<typeof RuleSchema>;

/** Returns the action of the first matching rule, and removes the rule once its `times` are used up. */
export function takeAction(
  rules: ActiveRule[],
  { method, url }: JournalEntry,
): ActiveRule['action'] | undefined {
  const rule = rules.find(
    (candidate) =>
      (candidate.method ?? method) === method &&
      (candidate.host === undefined || new URL(url).host === candidate.host) &&
      matchesPath(candidate.path, url),
  );
  if (!rule) return undefined;
  rule.times -= 1;
  if (rule.times === 0) rules.splice(rules.indexOf(rule), 1);
  return rule.action;
}
