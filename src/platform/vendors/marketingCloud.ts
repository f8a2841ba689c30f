import { Subject } from 'rxjs';
import { recordCalls } from './recordCalls';

let isPushOn = false;

/** The SDK that brings push notifications and in-app messages to the phone. */
export const marketingCloud = recordCalls('Marketing Cloud', {
  setContactKey(_key: string) {},
  async setAttribute(_name: string, _value: string) {},
  enablePush() {
    isPushOn = true;
  },
  disablePush() {
    isPushOn = false;
  },
  isPushEnabled: async () => isPushOn,
  /** On iOS, routes tapped links to the app; otherwise the SDK opens them. */
  enableUrlHandling() {},
  /** Writes the SDK's state to the phone's log and, on iOS, returns it as JSON. */
  logSdkState: (): Promise<string> | undefined => undefined,
});

const tappedUrls$ = new Subject<{ url?: string }>();

/** The app's own native module next to the SDK: it reports links tapped in notifications and messages. */
export const marketingCloudBridge = {
  ON_TAPPED_URL: 'onTappedUrl',

  /** Returns a function that removes the listener. */
  addListener(_event: string, listener: (event: { url?: string }) => void): () => void {
    const subscription = tappedUrls$.subscribe(listener);
    return () => subscription.unsubscribe();
  },

  /** For developers: simulates a tap on a product link. */
  sendEvent: (): void =>
    tappedUrls$.next({
      url: '/p/brindlex-dovrell-platinum-professional-ceramic-brake-pads-rear-4-pad-set-pxd1613/10413532-P',
    }),
};
