/** Settles once the worker that forwards the app's requests to the sandbox controls this page. */
export async function sandboxWorkerReady() {
  const workers = navigator.serviceWorker;
  const controlled = new Promise((resolve) =>
    workers.addEventListener('controllerchange', resolve, { once: true }),
  );
  await workers.register('/sandbox-worker.js');
  if (workers.controller) return;
  // After a hard reload the page starts without the worker, which must then be told to claim it.
  const { active } = await workers.ready;
  active?.postMessage('claim');
  await controlled;
}
