import type { JournalEntry } from './JournalEntry';
import type { Rule } from './rules';

/** The control routes of a running sandbox. A page that the sandbox or the preview serves gives its own origin. */
export function sandboxControl(origin: string) {
  const call = async (method: string, path: string, data?: object) => {
    const response = await fetch(`${origin}/__sandbox/control/${path}`, {
      method,
      ...(data && { headers: { 'content-type': 'application/json' }, body: JSON.stringify(data) }),
    });
    if (!response.ok) throw new Error(`${method} ${path}: ${await response.text()}`);
    return response;
  };

  return {
    /** World, rules and journal as at the start. */
    reset: async () => void (await call('POST', 'reset')),
    rule: async (rule: Rule) => void (await call('POST', 'rules', rule)),
    clearRules: async () => void (await call('DELETE', 'rules')),
    /** What the app sent, oldest first; `path` as in a rule. */
    journal: async (path = '*'): Promise<JournalEntry[]> =>
      (await call('GET', `journal?path=${encodeURIComponent(path)}`)).json(),
    clearJournal: async () => void (await call('DELETE', 'journal')),
  };
}
