import { NoopLogger } from '../logger/NoopLogger';
import { Api } from './Api';
import { NetworkStateService } from './NetworkStateService';
import { NoopNetworkStateSource } from './NoopNetworkStateSource';
import { type ScriptedRequest, scriptedTransport } from './scriptedTransport';

/** For tests: creates a pipeline with a function in place of the network, and records what it sends. */
export function scriptedApi(responder: Parameters<typeof scriptedTransport>[0] = () => ({})) {
  const sent: ScriptedRequest[] = [];
  const transport = scriptedTransport((request) => {
    sent.push(request);
    return responder(request);
  });
  const networkState = new NetworkStateService(new NoopNetworkStateSource());
  return { api: new Api({ apiBase: 'https://api' }, {}, networkState, transport, new NoopLogger()), sent };
}
