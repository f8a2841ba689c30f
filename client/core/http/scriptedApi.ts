import { NoopLogger } from '../logger/NoopLogger';
import { Api } from './Api';
import { NetworkStateService } from './NetworkStateService';
import { NoopNetworkStateSource } from './NoopNetworkStateSource';
import { type ScriptedRequest, scriptedTransport } from './scriptedTransport';

/** For tests: a pipeline over a function in the place of the network, and what was sent through it. */
export function scriptedApi(answer: Parameters<typeof scriptedTransport>[0] = () => ({})) {
  const sent: ScriptedRequest[] = [];
  const transport = scriptedTransport((request) => {
    sent.push(request);
    return answer(request);
  });
  const networkState = new NetworkStateService(new NoopNetworkStateSource());
  return { api: new Api({ apiBase: 'https://api' }, {}, networkState, transport, new NoopLogger()), sent };
}
