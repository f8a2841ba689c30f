import type { JournalEntry } from './JournalEntry';
import type { Rule } from './rules';

/** A path as in a rule, after its method if that matters: "/serverStatus", "POST /user/vehicles*". */
type Calls = `${'' | `${NonNullable<Rule['method']>} `}${'/' | '*'}${string}`;
type Options<Type> = Partial<Omit<Extract<Rule['action'], { type: Type }>, 'type'>> & Pick<Rule, 'times'>;

/** The control routes of the sandbox at this origin, which may also be the preview's. */
export function sandboxControl(origin: string) {
  const call = async (method: string, path: string, data?: object) => {
    const response = await fetch(`${origin}/__sandbox/control/${path}`, {
      method,
      ...(data && { headers: { 'content-type': 'application/json' }, body: JSON.stringify(data) }),
    });
    if (!response.ok) throw new Error(`${method} ${path}: ${await response.text()}`);
    return response;
  };
  const rule = async (data: Rule) => void (await call('POST', 'rules', data));
  const ruleFor = (calls: Calls, action: Rule['action'], times: Rule['times']) => {
    const [path = '', method] = calls.split(' ').reverse();
    return rule({ method: method as Rule['method'], path, action, times });
  };

  return {
    /** Restores the initial world, rules and journal. */
    reset: async () => void (await call('POST', 'reset')),
    rule,
    /** Fails the next matching call, by default with 500 and no body. */
    fail: (calls: Calls, { times, status = 500, ...response }: Options<'fail'> = {}) =>
      ruleFor(calls, { type: 'fail', status, ...response }, times),
    delay: (calls: Calls, ms: number, { times }: Pick<Rule, 'times'> = {}) =>
      ruleFor(calls, { type: 'delay', ms }, times),
    /** Cuts the connection of the next such call: before the operation runs or, with `midBody`, after it. */
    cut: (calls: Calls, { times, midBody }: Options<'cut'> = {}) =>
      ruleFor(calls, { type: 'cut', midBody }, times),
    /** Overrides these feature flags and leaves the others alone. */
    setFlags: async (flags: Record<string, unknown>) => void (await call('PATCH', 'flags', flags)),
    clearRules: async () => void (await call('DELETE', 'rules')),
    /** What the app sent, oldest first; `path` as in a rule. */
    journal: async (path = '*'): Promise<JournalEntry[]> =>
      (await call('GET', `journal?path=${encodeURIComponent(path)}`)).json(),
    clearJournal: async () => void (await call('DELETE', 'journal')),
  };
}
