import { randomUUID } from 'node:crypto';
import { findStore } from '../../../sandbox/seed/stores';
import { type Device, type ModulesByPackage, noOps, unused } from './device';
import type { Callback } from './engine';

/** Modules, players, files and the like send no events here. */
class EventEmitter {
  addListener(_event: string, _listener: Callback) {
    return { remove() {} };
  }
  removeListener() {}
  removeAllListeners() {}
}

class SharedObject extends EventEmitter {
  release() {}
}

/** What Expo's native core puts into `globalThis.expo`, besides the modules. */
export const expoCore = {
  EventEmitter,
  SharedObject,
  SharedRef: class extends SharedObject {},
  NativeModule: class extends EventEmitter {},
  uuidv4: randomUUID,
  getViewConfig: () => ({ validAttributes: { source: true }, directEventTypes: {} }),
};

/** Adds what Expo's native core gives every module: its name, and events. */
export const asExpoModule = (name: string, standIn: object) =>
  Object.assign(new EventEmitter(), { __expo_module_name__: name }, standIn);

/** A permission that is granted when the app asks for it. */
function permission(name = '') {
  let granted = false;
  const get = async () => ({ granted, status: granted ? 'granted' : 'undetermined', canAskAgain: true });
  return {
    [`get${name}PermissionsAsync`]: get,
    [`request${name}PermissionsAsync`]: () => {
      granted = true;
      return get();
    },
  };
}

/** The modules that are looked up through Expo's registry. */
export function createExpoModules(device: Device): ModulesByPackage {
  const isAndroid = device.os === 'android';
  const fonts: string[] = [];
  const secrets = new Map<string, string>();
  return {
    expo: {
      ExpoFetchModule: createFetch(device),
      ExponentConstants: { manifest: {}, manifest2: null, appOwnership: null, executionEnvironment: 'bare' },
      ExpoAsset: { downloadAsync: async (url: string) => `file:///${url}` },
      ExpoKeepAwake: { activate: async () => {}, deactivate: async () => {} },
    },
    'expo-application': {
      ExpoApplication: {
        applicationId: 'com.orv.mobile',
        nativeApplicationVersion: '1.0.0',
        nativeBuildVersion: '1',
        ...(isAndroid && { androidId: '0123456789abcdef' }),
      },
    },
    'expo-camera': { ExpoCamera: { ...permission('Camera'), ViewPrototypes: {} } },
    'expo-clipboard': unused('ExpoClipboard'),
    'expo-device': {
      ExpoDevice: {
        ...(isAndroid
          ? { osName: 'Android', osVersion: '15', modelId: null, designName: 'phone' }
          : { osName: 'iOS', osVersion: '18.2', modelId: 'iPhone15,2', designName: null }),
        isDevice: true,
        deviceType: 1,
        brand: 'Brand',
        modelName: 'Phone',
      },
    },
    'expo-file-system': {
      FileSystem: {
        FileSystemFile: SharedObject,
        FileSystemDirectory: SharedObject,
        FileSystemUploadTask: SharedObject,
        FileSystemDownloadTask: SharedObject,
        availableDiskSpace: 1e10,
        totalDiskSpace: 1e11,
      },
    },
    'expo-font': {
      ExpoFontLoader: { getLoadedFonts: () => fonts, loadAsync: async (name: string) => fonts.push(name) },
      ...unused('ExpoFontUtils'),
    },
    'expo-image': {
      ExpoImage: {
        Image: SharedObject,
        prefetch: async () => true,
        configureCache: () => {},
        loadAsync: async () => Object.assign(new SharedObject(), { width: 800, height: 600 }),
      },
    },
    'expo-image-picker': unused('ExponentImagePicker'),
    'expo-location': { ExpoLocation: createLocation(device) },
    'expo-navigation-bar': isAndroid ? unused('ExpoNavigationBar') : {},
    'expo-network': {
      ExpoNetwork: {
        getNetworkStateAsync: async () => ({ isConnected: true, isInternetReachable: true }),
      },
    },
    'expo-notifications': {
      ExpoNotificationPermissionsModule: permission(),
      NotificationsServerRegistrationModule: { getRegistrationInfoAsync: async () => null },
      ...unused(
        'ExpoBackgroundNotificationTasksModule',
        'ExpoBadgeModule',
        'ExpoNotificationCategoriesModule',
        'ExpoNotificationPresenter',
        'ExpoNotificationScheduler',
        'ExpoNotificationsEmitter',
        'ExpoNotificationsHandlerModule',
        'ExpoPushTokenManager',
      ),
      ...(isAndroid &&
        unused(
          'ExpoNotificationChannelManager',
          'ExpoNotificationChannelGroupManager',
          'ExpoTopicSubscriptionModule',
        )),
    },
    'expo-quick-actions': { ExpoQuickActions: { setItems: async () => {} } },
    'expo-screen-capture': { ExpoScreenCapture: noOps('preventScreenCapture', 'allowScreenCapture') },
    'expo-secure-store': {
      ExpoSecureStore: {
        getValueWithKeySync: (key: string) => secrets.get(key) ?? null,
        setValueWithKeySync: (value: string, key: string) => secrets.set(key, value),
      },
    },
    'expo-splash-screen': { ExpoSplashScreen: noOps('preventAutoHideAsync', 'hide') },
    'expo-store-review': { ExpoStoreReview: noOps('requestReview') },
    'expo-tracking-transparency': {
      ExpoTrackingTransparency: { ...permission(), getAdvertisingId: () => null },
    },
    'expo-video': {
      ExpoVideo: {
        VideoThumbnail: SharedObject,
        VideoPlayer: class extends SharedObject {
          play() {}
          pause() {}
          replace() {}
        },
      },
    },
    'expo-video-thumbnails': unused('ExpoVideoThumbnails'),
    'expo-web-browser': unused('ExpoWebBrowser'),
    'printed-text': isAndroid ? {} : { PrintedText: { readLines: async () => [] } },
  };
}

/** The phone stays at store 1201. */
function createLocation({ engine, os }: Device) {
  const location = { coords: findStore('1201')?.coordinates, timestamp: Date.now() };
  let onMove: Callback = () => {};
  return {
    ...permission('Foreground'),
    ...(os === 'android' && noOps('enableNetworkProviderAsync')),
    hasServicesEnabledAsync: async () => true,
    getLastKnownPositionAsync: async () => location,
    addListener(event: string, listener: Callback) {
      if (event === 'Expo.locationChanged') onMove = listener;
      return { remove() {} };
    },
    watchPositionImplAsync: async (watchId: number) => engine.later(() => onMove({ watchId, location })),
  };
}

/** The native end of `fetch`. */
function createFetch({ network }: Device) {
  class NativeResponse extends SharedObject {
    // The library's subclass reads these through `super`, so they have to be accessors.
    received = { url: '', status: 0, headers: [] as unknown[], text: Promise.resolve('') };
    get url() {
      return this.received.url;
    }
    get status() {
      return this.received.status;
    }
    get _rawHeaders() {
      return this.received.headers;
    }
    text() {
      return this.received.text;
    }
  }

  class NativeRequest {
    cancel = () => {};
    constructor(private readonly response: NativeResponse) {}

    start(
      url: string,
      { method, headers }: { method: string; headers: [string, string][] },
      bytes?: Uint8Array,
    ) {
      const body = bytes ? Buffer.from(bytes).toString() : undefined;
      return new Promise<void>((onHeaders, onError) => {
        const text = new Promise<string>((onBody) => {
          let received = '';
          this.cancel = network.send(
            { method, url, headers: Object.fromEntries(headers), body },
            {
              onResponse: (status, responseHeaders) => {
                this.response.received = { url, status, headers: Object.entries(responseHeaders), text };
                onHeaders();
              },
              onText: (part) => {
                received += part;
              },
              onEnd: (error) => (error ? onError(error) : onBody(received)),
            },
          );
        });
      });
    }
  }

  return { NativeResponse, NativeRequest };
}
