import { recordCalls } from './recordCalls';

/** Attributes installations and purchases to advertisements. */
export const kochava = recordCalls('Kochava', {
  registerAndroidAppGuid(_guid: string) {},
  registerIosAppGuid(_guid: string) {},
  start() {},
  shutdown(_deleteLocalData: boolean) {},
  registerIdentityLink(_name: string, _identifier: string) {},
  sendEventWithDictionary(_name: string, _data: object) {},
});
