import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { PushNotificationsService } from '@/core/push/PushNotificationsService';
import { actions } from '@/core/store/config';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { ToastService } from '@/core/toasts/ToastService';
import { IntentionalCrashModule } from '@/platform/runtime/IntentionalCrashModule';
import { crashlytics } from '@/platform/vendors/crashlytics';
import { marketingCloud, marketingCloudBridge } from '@/platform/vendors/marketingCloud';
import { ctDebuggableRequestUtil, EXAMPLE_TEST_HOST, NO_SCT_TEST_HOST } from './ctDebuggableRequestUtil';
import { identityTools } from './identityTools';

export interface DebugTool {
  title: string;
  description: string;
  /** A returned stream stays subscribed while the screen is mounted. */
  action: () => unknown;
}

const crashIsLogged = 'The crash should be logged in Firebase Crashlytics.';

const describeRequest = (host: string) =>
  `Will a request to ${host} be permitted or denied?\nThe result should be logged both locally and remotely.`;

export const debugTools: { title: string; data: DebugTool[] }[] = [
  {
    title: 'Information',
    data: [
      {
        title: 'Debug Information',
        description: 'Get access to the mobile and backend configuration used by\nthe current build.',
        action: () => NavigationService.navigate(Routes.DebugInfo()),
      },
    ],
  },
  {
    title: 'Identity Management',
    data: [
      {
        title: 'Clear & Reload',
        description:
          'Clear all stored information (user tokens, persisted data, developer settings) and reload application. Simulate a clear installation of the application.',
        action: identityTools.clearAndReload,
      },
      {
        title: 'Copy User Tokens',
        description:
          'Copy user tokens to clipboard. Useful for verifying user tokens during authentication testing.',
        action: identityTools.copyTokens,
      },
      {
        title: 'Clear User Tokens',
        description: 'Useful when a full reauthentication trigger is needed during testing.',
        action: identityTools.clearTokens,
      },
      {
        title: 'Tamper With User Tokens',
        description:
          'Set user tokens to invalid values.\nUseful when a reauthentication trigger is needed during testing.',
        action: identityTools.tamperWithTokens,
      },
      {
        title: 'View User Credentials',
        description:
          'Show the e-mail address kept in secure storage, tell whether a password is stored, and copy the address to clipboard.\nUseful for verifying user credentials during authentication testing.\nOnly available for registered, logged in users.',
        action: identityTools.viewCredentials,
      },
      {
        title: 'Tamper With Password',
        description:
          'Set locally stored user password to a dummy value.\nUseful for simulating an unsuccessful reauthentication after user tokens expiration.\nOnly available for registered, logged in users.',
        action: identityTools.tamperWithPassword,
      },
    ],
  },
  {
    title: 'Notifications',
    data: [
      {
        title: 'Log Salesforce Marketing Cloud SDK State',
        description:
          'Instruct the native SDK to log the SDK state to the native logging system (Xcode/Console.app for iOS). In addition, log the SDK state remotely.\nThis content can help diagnose most issues within the SDK.\nThe functionality is available only on iOS.',
        action: logSalesforceMarketingCloudSdkState,
      },
      {
        title: 'Register for Push Notifications',
        description: 'Register for remote notifications.',
        action: PushNotificationsService.requestNotificationPermission,
      },
      {
        title: 'Send Native Event With URL',
        description:
          'Simulate sending an in-app message containing the following URL: /p/brindlex-dovrell-platinum-professional-ceramic-brake-pads-rear-4-pad-set-pxd1613/10413532-P',
        action: marketingCloudBridge.sendEvent,
      },
    ],
  },
  {
    title: 'Firebase Crashlytics',
    data: [
      {
        title: 'Throw a Native Exception To Crash the Application',
        description: `Throw a native exception (with message "IntentionalCrashModule#doCrashCausedByRuntimeException initiated app crash") and crash the application.\n${crashIsLogged}`,
        action: IntentionalCrashModule.doCrashCausedByException,
      },
      {
        title: "Use the Crash Reporter's Own Call To Crash the Application",
        description: `Crash the application by the crash call of the crash reporter.\n${crashIsLogged}`,
        action: crashlytics.crash,
      },
      {
        title: 'Trigger Out-of-Memory Error To Crash the Application',
        description: `Incrementally allocate memory until out-of-memory is reached and followed by a crash.\n${crashIsLogged}`,
        action: IntentionalCrashModule.doCrashCausedByOutOfMemory,
      },
      {
        title: 'Trigger Application Not Responding (ANR) Error',
        description:
          'Block main thread for 600 seconds in order to trigger  Application Not Responding (ANR) Error.\nIf the application crashes, the crash should be logged in Firebase Crashlytics.',
        action: IntentionalCrashModule.triggerANR,
      },
      {
        title: 'Call Undefined Method',
        description:
          "Call an operation that does not exist to raise an error in the app's own code.\nIt is logged as a crash of that code and reaches Firebase Crashlytics.",
        action: () => (IntentionalCrashModule as unknown as { undefinedMethod(): void }).undefinedMethod(),
      },
      {
        title: "Log a Custom Error of the App's Own Code",
        description:
          "Record an error of the app's own code explicitly in Firebase Crashlytics, without a crash.",
        action: () => crashlytics.recordError('CustomError', 'This is a custom error to be recorded'),
      },
    ],
  },
  {
    title: 'Certificate Transparency',
    data: [
      {
        title: `Make request to ${NO_SCT_TEST_HOST}`,
        description: describeRequest(NO_SCT_TEST_HOST),
        action: ctDebuggableRequestUtil.requestNoSctTestSite,
      },
      {
        title: `Make request to ${EXAMPLE_TEST_HOST}`,
        description: describeRequest(EXAMPLE_TEST_HOST),
        action: ctDebuggableRequestUtil.requestExample,
      },
    ],
  },
  {
    title: 'Maintenance',
    data: [
      {
        title: 'Service Maintenance Screen',
        description: 'Simply trigger Service Maintenance Screen',
        action: () => StateStoreHolder.store?.dispatch(actions.setServiceMaintenance(true)),
      },
      {
        title: 'Remote Maintenance Screen',
        description: 'Simply trigger Remote Maintenance Screen',
        action: () => StateStoreHolder.store?.dispatch(actions.setRemoteMaintenance(true)),
      },
    ],
  },
];

/** The SDK itself writes to the phone's log; only on iOS does it also return the state, for the app's own log. */
async function logSalesforceMarketingCloudSdkState(): Promise<void> {
  const sdkState = marketingCloud.logSdkState();
  if (!sdkState) {
    ToastService.showWarningToast("Couldn't log Salesforce Marketing Cloud SDK state");
    return;
  }
  try {
    logger.debug('Salesforce Marketing Cloud SDK state ', JSON.parse(await sdkState));
    ToastService.showInformativeToast('Salesforce Marketing Cloud SDK state logged successfully');
  } catch (error) {
    logger.warn('The state of the Salesforce Marketing Cloud SDK could not be read', error);
  }
}
