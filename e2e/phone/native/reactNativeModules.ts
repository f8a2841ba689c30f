import assert from 'node:assert/strict';
import { type Device, type ModulesByPackage, noOps, unused } from './device';
import type { Callback } from './engine';
import type { NativeRequest } from './network';
import { measuring, screenSize } from './views';

const constants = (values: object) => ({ ...values, getConstants: () => values });
const answerNo = (done: Callback) => done(false);
/** A module that sends events is told about its listeners. The events themselves go through `engine.emit`. */
const eventSource = noOps('addListener', 'removeListeners');
/** Accepts any call. Only for React Native's own plumbing: elsewhere it would hide a call that a phone refuses. */
const acceptsAnything = new Proxy({}, { get: () => () => {} });

/** The modules that are looked up through React Native's own registry. */
export function createReactNativeModules(device: Device): ModulesByPackage {
  const { plain, secure } = device.storage;
  const { later } = device.engine;
  const isAndroid = device.os === 'android';
  return {
    'react-native': { ...commonModules(device), ...(isAndroid ? androidModules : iosModules)(device) },
    '@react-native-async-storage/async-storage': {
      RNCAsyncStorage: {
        multiGet(keys: string[], done: Callback) {
          const entries = keys.map((key) => [key, plain[key] ?? null]);
          later(done, 0, null, entries);
        },
        multiSet(entries: [string, string][], done: Callback) {
          Object.assign(plain, Object.fromEntries(entries));
          later(done);
        },
        multiRemove(keys: string[], done: Callback) {
          for (const key of keys) delete plain[key];
          later(done);
        },
      },
    },
    'react-native-keychain': {
      RNKeychainManager: {
        getInternetCredentialsForServer: async (server: string) =>
          server in secure && { username: server, password: secure[server] },
        async setInternetCredentialsForServer(server: string, _username: string, password: string) {
          secure[server] = password;
        },
        resetInternetCredentialsForOptions: async ({ server }: { server: string }) => delete secure[server],
      },
    },
    'react-native-safe-area-context': {
      RNCSafeAreaContext: constants({
        initialWindowMetrics: {
          frame: { x: 0, y: 0, ...screenSize },
          insets: { top: 59, bottom: 34, left: 0, right: 0 },
        },
      }),
    },
    '@react-native-community/datetimepicker': isAndroid
      ? unused('RNCDatePicker', 'RNCTimePicker', 'RNCMaterialDatePicker', 'RNCMaterialTimePicker')
      : {},
    '@react-native-ml-kit/text-recognition': isAndroid
      ? { TextRecognition: { recognize: async () => ({ blocks: [] }) } }
      : {},
    'react-native-maps': unused('RNMapsAirModule'),
    'react-native-screens': unused('RNSModule'),
    'react-native-svg': unused('RNSVGSvgViewModule', 'RNSVGRenderableModule'),
    'react-native-webview': unused('RNCWebViewModule'),
  };
}

function commonModules({ engine, bundleUrl }: Device) {
  const display = { ...screenSize, scale: 3, fontScale: 1 };
  return {
    NativeMicrotasksCxx: { queueMicrotask: (task: Callback) => queueMicrotask(() => engine.call(task)) },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (task: Callback) => engine.later(task, 0, { timeRemaining: () => 10 }),
      cancelIdleCallback: engine.cancel,
    },
    NativeDOMCxx: {
      ...measuring,
      ...noOps('setNativeProps'),
      linkRootNode: () => ({}),
      isConnected: () => true,
      getChildNodes: () => [],
    },
    DeviceInfo: constants({ Dimensions: { window: display, screen: display }, isEdgeToEdge: true }),
    SourceCode: constants({ scriptURL: bundleUrl }),
    I18nManager: constants({ isRTL: false, localeIdentifier: 'en_US' }),
    BlobModule: {
      ...constants({ BLOB_URI_SCHEME: 'blob' }),
      ...noOps('addNetworkingHandler', 'createFromParts', 'release'),
    },
    Appearance: { ...eventSource, getColorScheme: () => 'light' },
    AppState: {
      ...eventSource,
      ...constants({ initialAppState: 'active' }),
      getCurrentAppState: (done: Callback) => engine.later(done, 0, { app_state: 'active' }),
    },
    ExceptionsManager: {
      reportException({ isFatal, message }: { isFatal: boolean; message: string }) {
        // The others have been written to the console as well.
        if (isFatal) engine.later(() => assert.fail(message));
      },
    },
    ...unused('FileReaderModule'),
    // Every flag keeps its default.
    NativeReactNativeFeatureFlagsCxx: acceptsAnything,
    // Development builds only.
    WebSocketModule: acceptsAnything,
    DevSettings: acceptsAnything,
    DevMenu: acceptsAnything,
    LogBox: acceptsAnything,
  };
}

const reactNativeVersion = { major: 0, minor: 86, patch: 3 };
const linking = { getInitialURL: async () => null, canOpenURL: async () => true, openURL: async () => {} };
const pictureSize = { width: 800, height: 600 };

function androidModules(device: Device) {
  const { send, abortRequest } = createXhr(device);
  return {
    PlatformConstants: constants({ reactNativeVersion, Version: 35, Release: '15', uiMode: 'normal' }),
    Networking: {
      ...noOps('clearCookies'),
      abortRequest,
      sendRequest: (
        method: string,
        url: string,
        id: number,
        headers: [string, string][],
        data: XhrBody,
        _responseType: string,
        incremental: boolean,
      ) => send(id, { method, url, headers: Object.fromEntries(headers), body: data?.string }, incremental),
    },
    NativeAnimatedModule: createAnimations(device),
    IntentAndroid: linking,
    StatusBarManager: {
      ...constants({ HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0 }),
      ...noOps('setStyle', 'setHidden', 'setColor', 'setTranslucent'),
    },
    SoundManager: noOps('playTouchSound'),
    ImageLoader: { getSize: async () => pictureSize, getSizeWithHeaders: async () => pictureSize },
    AccessibilityInfo: { isTouchExplorationEnabled: answerNo, isReduceMotionEnabled: answerNo },
    PermissionsAndroid: { checkPermission: async () => true },
    ...unused('DeviceEventManager', 'DialogManagerAndroid', 'HeadlessJsTaskSupport'),
  };
}

function iosModules(device: Device) {
  const { send, abortRequest } = createXhr(device);
  let lastRequestId = 0;
  return {
    PlatformConstants: constants({ reactNativeVersion, osVersion: '18.2', interfaceIdiom: 'phone' }),
    Networking: {
      abortRequest,
      sendRequest(request: NativeRequest & { data: XhrBody; incrementalUpdates: boolean }, onId: Callback) {
        const id = ++lastRequestId;
        device.engine.later(() => {
          onId(id);
          send(id, { ...request, body: request.data?.string }, request.incrementalUpdates);
        });
      },
    },
    NativeAnimatedTurboModule: createAnimations(device),
    LinkingManager: { ...eventSource, ...linking },
    StatusBarManager: {
      ...constants({ HEIGHT: 59 }),
      ...noOps('setStyle', 'setHidden', 'setNetworkActivityIndicatorVisible'),
    },
    KeyboardObserver: eventSource,
    ModalManager: eventSource,
    ImageLoader: {
      getSize: async () => [pictureSize.width, pictureSize.height],
      getSizeWithHeaders: async () => pictureSize,
    },
    AccessibilityManager: { getCurrentVoiceOverState: answerNo, getCurrentReduceMotionState: answerNo },
    SettingsManager: constants({ settings: {} }),
    ...unused('AlertManager'),
  };
}

type XhrBody = { string?: string } | null;

/** The native end of `XMLHttpRequest`, which reports through events. */
function createXhr({ network, engine: { emit } }: Device) {
  const aborts = new Map<number, () => void>();
  return {
    send(id: number, request: NativeRequest, incremental: boolean) {
      let body = '';
      const abort = network.send(request, {
        onResponse: (status, headers) =>
          emit('didReceiveNetworkResponse', [id, status, headers, request.url]),
        onText(text) {
          if (incremental) emit('didReceiveNetworkIncrementalData', [id, text, 0, -1]);
          else body += text;
        },
        onEnd(error) {
          if (!incremental && !error) emit('didReceiveNetworkData', [id, body]);
          emit('didCompleteNetworkResponse', [id, error?.message ?? '', false]);
        },
      });
      aborts.set(id, abort);
    },
    abortRequest: (id: number) => aborts.get(id)?.(),
  };
}

/** Native animations end after one frame, unless they loop. */
function createAnimations({ engine }: Device) {
  const running = new Map<number, Callback>();
  function end(id: number, result: object) {
    const onEnd = running.get(id);
    running.delete(id);
    if (onEnd) engine.later(onEnd, 0, result);
  }
  return {
    ...eventSource,
    ...noOps('startOperationBatch', 'finishOperationBatch'),
    ...noOps('createAnimatedNode', 'updateAnimatedNodeConfig', 'dropAnimatedNode'),
    ...noOps('connectAnimatedNodes', 'disconnectAnimatedNodes'),
    ...noOps('connectAnimatedNodeToView', 'disconnectAnimatedNodeFromView', 'restoreDefaultValues'),
    ...noOps('addAnimatedEventToView', 'removeAnimatedEventFromView'),
    ...noOps('setAnimatedNodeValue', 'startListeningToAnimatedNodeValue', 'stopListeningToAnimatedNodeValue'),
    startAnimatingNode(
      id: number,
      _node: number,
      config: { iterations?: number; toValue?: number },
      onEnd: Callback,
    ) {
      running.set(id, onEnd);
      if (config.iterations !== -1)
        engine.later(() => end(id, { finished: true, value: config.toValue }), 16);
    },
    stopAnimation: (id: number) => end(id, { finished: false }),
    getValue: (_node: number, done: Callback) => engine.later(done, 0, 0),
  };
}
