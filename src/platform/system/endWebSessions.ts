import { type TurboModule, TurboModuleRegistry } from 'react-native';
import { phoneOS } from '../device/phone';

interface Networking extends TurboModule {
  clearCookies(onDone: (hadAny: boolean) => void): void;
}

/** Signs the user out of the sites in web views, such as PayPal. An iPhone keeps no session of PayPal's. */
export function endWebSessions(): void {
  if (phoneOS === 'android') TurboModuleRegistry.get<Networking>('Networking')?.clearCookies(() => {});
}
