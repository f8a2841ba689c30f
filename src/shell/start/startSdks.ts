import { firstValueFrom } from 'rxjs';
import { logger } from '@/core/api/logger';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { dyScan } from '@/platform/vendors/dyScan';
import { quantumMetric } from '@/platform/vendors/quantumMetric';
import { tealium } from '@/platform/vendors/tealium';
import { wunderkind } from '@/platform/vendors/wunderkind';

/** The vendor SDKs that are already running: start-up may be repeated, but each SDK starts once. */
const started = new Set<object>();

export function initializeQuantumMetric(): void {
  if (started.has(quantumMetric)) return;
  quantumMetric.start();
  started.add(quantumMetric);
}

export function initializeDyScan(): void {
  if (started.has(dyScan)) return;
  dyScan.start(buildConfig('DYSCAN_API_KEY') ?? '');
  started.add(dyScan);
}

export async function initializeTealium(): Promise<void> {
  if (started.has(tealium)) return;
  const account = buildConfig('TEALIUM_ACCOUNT');
  const profile = buildConfig('TEALIUM_PROFILE');
  const environment = buildConfig('TEALIUM_ENVIRONMENT');
  if (!account || !profile || !environment) {
    const missingParams = Object.entries({ account, profile, environment })
      .filter(([, value]) => !value)
      .map(([name]) => name);
    logger.warn('Cannot initialize Tealium: Missing params', { missingParams });
    return;
  }
  const hasStarted = await tealium
    .initialize({
      account,
      profile,
      environment,
      dataSource: buildConfig('TEALIUM_DATA_SOURCE_KEY'),
      dispatchers: ['Collect', 'TagManagement'],
      collectors: ['AppData', 'DeviceData', 'Lifecycle', 'Connectivity'],
      visitorServiceEnabled: true,
      deepLinkTrackingEnabled: false,
    })
    .catch(() => false);
  // Tealium responds only once, so a refusal also counts as started.
  started.add(tealium);
  if (!hasStarted) logger.warn('Cannot initialize Tealium: Initialization request failed.');
}

export async function initializeWunderkind(): Promise<void> {
  if (started.has(wunderkind)) return;
  const isTest = buildConfig('WUNDERKIND_MODE') !== 'release';
  wunderkind.start(Number(buildConfig('WUNDERKIND_WEBSITE_ID')), isTest);
  started.add(wunderkind);
  const profile = await firstValueFrom(UserStateRepositoryImpl.readUserProfile());
  if (profile?.email) wunderkind.trackExistingUser(profile.email);
}
