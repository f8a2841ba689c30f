import http from 'node:http';
import { toSandboxPath } from '../../../sandbox/addresses';
import type { Engine, ReportFault } from './engine';

export type Network = ReturnType<typeof createNetwork>;

export interface NativeRequest {
  method: string;
  url: string;
  headers: Record<string, string>;
  body?: string;
}

interface Listener {
  onResponse(status: number, headers: http.IncomingHttpHeaders): void;
  onText(text: string): void;
  onEnd(error?: Error): void;
}

interface Options {
  sandboxOrigin: string;
  /** A development bundle has to find the sandbox by itself. */
  routesItself: boolean;
  reportFault: ReportFault;
}

/** The phone's connection. It leads to the sandbox and nowhere else. */
export function createNetwork(engine: Engine, { sandboxOrigin, routesItself, reportFault }: Options) {
  const sent: NativeRequest[] = [];
  const pending = new Set<http.ClientRequest>();

  /** Returns a function that aborts the request. */
  function send(request: NativeRequest, listener: Listener): () => void {
    const { method, url, headers, body } = request;
    const address = routesItself ? url : sandboxOrigin + toSandboxPath(url);
    if (!address.startsWith(`${sandboxOrigin}/`)) {
      reportFault(`A request would leave the machine: ${method} ${url}`);
      return () => {};
    }
    sent.push(request);

    let isOver = false;
    const notify = (task: () => void) => !isOver && engine.call(task);
    const outgoing = http.request(address, { method, headers }, (response) => {
      notify(() => listener.onResponse(response.statusCode ?? 0, response.headers));
      response.setEncoding('utf8').on('data', (text: string) => notify(() => listener.onText(text)));
      response.on('end', end).on('error', end);
    });
    function end(error?: Error) {
      notify(() => listener.onEnd(error));
      isOver = true;
      pending.delete(outgoing);
    }
    pending.add(outgoing);
    if (body) outgoing.setHeader('content-length', Buffer.byteLength(body));
    outgoing.on('error', end).end(body);

    return () => {
      isOver = true;
      pending.delete(outgoing);
      outgoing.destroy();
    };
  }

  return { send, sent, isIdle: () => pending.size === 0 };
}
