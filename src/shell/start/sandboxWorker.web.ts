/** Settles once the worker that hands the app's requests to the sandbox controls this page. */
export async function sandboxWorkerReady() {
  const workers = navigator.serviceWorker;
  const controlled = new Promise((resolve) =>
    workers.addEventListener('controllerchange', resolve, { once: true }),
  );
  await workers.register('/sandbox-worker.js');
  if (workers.controller) return;
  // A page that was reloaded past its cache comes up without the worker, which then has to be told to take it.
  const { active } = await workers.ready;
  active?.postMessage('claim');
  await controlled;
}
