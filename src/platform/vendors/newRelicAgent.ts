import { recordCalls } from './recordCalls';

/** The monitoring agent. */
export const newRelicAgent = recordCalls('New Relic', {
  setAttribute(_name: string, _value: string) {},
  setUserId(_userId: string) {},
  /** Groups what follows under a name, such as a screen's. */
  async startInteraction(_name: string) {},
  recordError(_name: string, _message: string, _location: string, _attributes: Record<string, unknown>) {},
});
