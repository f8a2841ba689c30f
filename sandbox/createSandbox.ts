import fastify from 'fastify';
import qs from 'qs';
import { toAppUrl } from './addresses';
import { controlRoutes } from './control/controlRoutes';
import { createState } from './control/createState';
import { watchRequests } from './control/watchRequests';
import { outsideServices } from './hosts/outsideServices';
import { servePreview } from './servePreview';
import { serveWebExport } from './serveWebExport';
import type { World } from './world/createWorld';

declare module 'fastify' {
  interface FastifyRequest {
    world: World;
  }
}

interface SandboxOptions {
  /** Folder of a finished browser export, served at `/`. */
  webRoot?: string;
  /** Origin of a running development server, served at `/` in place of an export. */
  preview?: string;
  services?: typeof outsideServices;
}

/**
 * Creates a server that simulates the app's outside services, each under `/__sandbox/<host>/`, with its own
 * state.
 */
export function createSandbox({ webRoot, preview, services = outsideServices }: SandboxOptions = {}) {
  const state = createState();
  const server = fastify({
    forceCloseConnections: true,
    routerOptions: {
      ignoreTrailingSlash: true,
      maxParamLength: 10_000,
      querystringParser: (query) => qs.parse(query, { arrayLimit: 100 }),
    },
  });
  server.decorateRequest('world', { getter: () => state.world });

  server.register((control) => controlRoutes(control, state), {
    prefix: '/__sandbox/control',
  });
  server.register(
    (hosts) => {
      watchRequests(hosts, state);
      // Forms and files reach their operation as bytes.
      hosts.addContentTypeParser('*', { parseAs: 'buffer' }, (_request, body, done) => done(null, body));
      hosts.setNotFoundHandler(({ method, url }, reply) =>
        reply.code(404).send(`The sandbox has no ${method} ${toAppUrl(url)}`),
      );
      for (const [address, service] of Object.entries(services)) {
        hosts.register(service, { prefix: address.replace('https:/', '') });
      }
    },
    { prefix: '/__sandbox' },
  );
  if (preview) server.setNotFoundHandler(servePreview(preview));
  else if (webRoot) server.setNotFoundHandler(serveWebExport(webRoot));

  return {
    /** Resolves with the origin, such as `http://127.0.0.1:4000`. Port 0 picks a free one. */
    listen: ({ port = 0, host = '127.0.0.1' } = {}) => server.listen({ port, host }),
    close: () => server.close(),
    /** The services' current state. A reset replaces the object. */
    get world() {
      return state.world;
    },
  };
}
