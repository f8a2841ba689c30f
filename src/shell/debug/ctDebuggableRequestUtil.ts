import { logger } from '@/core/api/logger';

/** Its certificate carries no signed timestamps, so a phone that enforces certificate transparency refuses it. */
export const NO_SCT_TEST_HOST = 'no-sct.badssl.com';
/** Its certificate is properly logged. */
export const EXAMPLE_TEST_HOST = 'www.example.com';

/** Shows in the log whether the phone enforces certificate transparency. */
export const ctDebuggableRequestUtil = {
  requestNoSctTestSite: () => doRequestDebuggable(`https://${NO_SCT_TEST_HOST}/`),
  requestExample: () => doRequestDebuggable(`https://${EXAMPLE_TEST_HOST}/`),
};

/** Bypasses the API client, whose headers and user data must not reach other hosts. */
async function doRequestDebuggable(address: string): Promise<void> {
  const call = `#CertificateTransparency: Call to ${address} was`;
  try {
    const { status } = await fetch(address);
    logNow(`${call} PERMITTED. Result: `, { status });
  } catch (error) {
    logNow(`${call} DENIED. Reason: `, error);
  }
}

function logNow(message: string, companion: unknown): void {
  // biome-ignore lint/suspicious/noConsole: the phone's own log is where developers look first
  console.info(message, companion);
  logger.info(message, companion);
  // Otherwise the entry could take up to a minute to reach the server.
  logger.flushInBackground();
}
