import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';

/**
 * Starts the server that `transportCases.ts` tests the transports against. It allows cross-origin requests.
 */
export async function startTransportServer(): Promise<{ url: string; close: () => void }> {
  /** Requests to "/hang" that were aborted. */
  const departed: string[] = [];

  const server = createServer(async (request, response) => {
    response.setHeader('access-control-allow-origin', '*');
    response.setHeader('access-control-allow-methods', 'GET, POST, DELETE, PUT, PATCH');
    response.setHeader(
      'access-control-allow-headers',
      request.headers['access-control-request-headers'] ?? '*',
    );
    response.setHeader('access-control-expose-headers', '*');
    if (request.method === 'OPTIONS') return response.end();

    const { pathname, searchParams, search } = new URL(request.url ?? '', 'http://localhost');
    let body = '';
    for await (const chunk of request) body += chunk;

    switch (pathname.replace(/^.user.*/, '/refusal')) {
      case '/echo':
        return sendJson(response, 200, { method: request.method, search, body, headers: request.headers });
      case '/text':
        return response.end('It works');
      case '/empty':
        return response.writeHead(204).end();
      case '/refusal':
        return sendJson(response, 404, { name: 'NotFoundError', message: 'No such thing' });
      case '/page':
        return response.writeHead(502).end('<h1>Bad gateway</h1>');
      case '/slow':
        return setTimeout(() => sendJson(response, 200, { isLate: true }), 100);
      case '/cut':
        return response.writeHead(200, { 'content-length': 100 }).write('{"half":', () => response.destroy());
      case '/hangUp':
        return response.destroy();
      case '/large':
        return sendJson(response, 200, Array(100_000).fill({ productId: 'Bremsscheibe für vorn' }));
      case '/hang':
        return response.on('close', () => departed.push(searchParams.get('visitor') ?? ''));
      case '/departed':
        return sendJson(response, 200, departed);
      default:
        return sendJson(response, 200, { isHere: true });
    }
  });

  await new Promise<void>((resolve) => {
    server.listen(0, '127.0.0.1', resolve);
  });
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    close: () => {
      server.close();
      server.closeAllConnections();
    },
  };
}

const sendJson = (response: ServerResponse, status: number, body: unknown) =>
  response.writeHead(status, { 'content-type': 'application/json' }).end(JSON.stringify(body));
