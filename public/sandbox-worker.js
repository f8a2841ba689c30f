// Every request that the app sends to another host goes to the sandbox, on the page's own origin.
self.addEventListener('install', (event) => {
  // Where the browser supports it, the page's own files load without waiting for this worker.
  event.addRoutes?.({ condition: { urlPattern: `${self.location.origin}/*` }, source: 'network' });
  self.skipWaiting();
});
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));
self.addEventListener('message', () => self.clients.claim());

self.addEventListener('fetch', (event) => {
  const { request } = event;
  const url = new URL(request.url);
  if (url.origin === self.location.origin || !url.protocol.startsWith('http')) return;
  event.respondWith(forwardToSandbox(request, url));
});

async function forwardToSandbox(request, { host, pathname, search }) {
  const { method, headers, signal, redirect } = request;
  const body = method === 'GET' || method === 'HEAD' ? undefined : await request.blob();
  return fetch(`/__sandbox/${host}${pathname}${search}`, { method, headers, signal, redirect, body });
}
