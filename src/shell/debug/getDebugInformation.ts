import type { UserProfile } from '@client/contract/customer/user';
import { DeviceInfoService } from '@/core/api/DeviceInfoService';
import { RIRI_URL } from '@/core/config/RIRI_URL';
import { type BuildKey, buildConfig } from '@/platform/runtime/buildConfig';

export interface DebugInformation {
  title: string;
  data: string[];
}

/** Returns the build's settings and the current user, in sections. Unset values are left out. */
export function getDebugInformation(
  profile: UserProfile | undefined,
  isPushAllowed: boolean,
): DebugInformation[] {
  return [
    configured('Build Information', 'BUILD'),
    section('User ID', profile?.userId),
    section('User Type', profile?.type),
    section('User Agent', DeviceInfoService.userAgent),
    section('VL Loyalty Number', profile?.loyaltyNumber),
    section('Backend API URL', RIRI_URL),
    configured('Google Key', 'GOOGLE_API_KEY'),
    configured(
      'Tealium Configuration',
      'TEALIUM_ACCOUNT',
      'TEALIUM_PROFILE',
      'TEALIUM_ENVIRONMENT',
      'TEALIUM_DATA_SOURCE_KEY',
    ),
    configured(
      'Firebase Configuration',
      'FIREBASE_APP_ID',
      'FIREBASE_PACKAGE_NAME',
      'FIREBASE_API_KEY',
      'FIREBASE_CLIENT_ID',
      'FIREBASE_PROJECT_ID',
      'FIREBASE_PROJECT_NUMBER',
    ),
    configured('NewRelic Configuration', 'NEW_RELIC_KEY'),
    configured('QuantumMetrics Configuration', 'QUANTUM_METRIC_KEY', 'QUANTUM_METRIC_SUBSCRIPTION'),
    configured('LaunchDarkly Configuration', 'LAUNCH_DARKLY_MOBILE_KEY'),
    configured('Kochava Configuration', 'KOCHAVA_SDK_APP_GUID'),
    configured('Apple Pay Configuration', 'APPLE_PAY_MERCHANT_ID'),
    // The access token is deliberately omitted.
    configured(
      'Salesforce Push Notifications Configuration',
      'SALESFORCE_MC_APP_ID',
      'SALESFORCE_MC_SERVER_URL',
      'FIREBASE_SENDER_ID',
    ),
    configured(
      'Salesforce Live Chat Configuration',
      'SALESFORCE_LIVE_CHAT_AGENT_POD',
      'SALESFORCE_LIVE_CHAT_ORG_ID',
      'SALESFORCE_LIVE_CHAT_DEPLOYMENT_ID',
      'SALESFORCE_LIVE_CHAT_BUTTON_ID',
    ),
    section('Is Push Allowed (via SDK Option)', isPushAllowed ? 'Yes' : 'No'),
  ];
}

const configured = (title: string, ...keys: BuildKey[]) => section(title, ...keys.map(buildConfig));

function section(title: string, ...values: unknown[]): DebugInformation {
  const data = values.filter((value) => value !== undefined && value !== null);
  if (!data.every((value) => typeof value === 'string')) {
    throw new Error(`Section with name ${title} has a non-string value.`);
  }
  return { title, data };
}
