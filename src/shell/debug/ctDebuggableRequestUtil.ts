import { logger } from '@/core/api/logger';

/** Its certificate carries no signed timestamps, so a phone that enforces certificate transparency refuses it. */
export const NO_SCT_TEST_HOST = 'no-sct.badssl.com';
/** Its certificate is logged as it should be. */
export const EXAMPLE_TEST_HOST = 'www.example.com';

/** Shows in the log whether the phone enforces certificate transparency. */
export const ctDebuggableRequestUtil = {
  requestNoSctTestSite: () => doRequestDebuggable(`https://${NO_SCT_TEST_HOST}/`),
  requestExample: () => doRequestDebuggable(`https://${EXAMPLE_TEST_HOST}/`),
};

/** Not through the API client: its headers and its user are nothing to others. */
async function doRequestDebuggable(address: string): Promise<void> {
  const call = `#CertificateTransparency: Call to ${address} was`;
  try {
    const { status } = await fetch(address);
    tell(`${call} PERMITTED. Result: `, { status });
  } catch (error) {
    tell(`${call} DENIED. Reason: `, error);
  }
}

function tell(message: string, companion: unknown): void {
  // biome-ignore lint/suspicious/noConsole: the phone's own log is where developers look first
  console.info(message, companion);
  logger.info(message, companion);
  // Otherwise it would reach the server only within the next minute.
  logger.flush().subscribe();
}
