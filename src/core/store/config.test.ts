import { ReferenceKey } from '../config/ReferenceKey';
import {
  actions,
  getAppConfigUrl,
  getAppConfigUrls,
  getIsInMaintenance,
  getIsInServiceMaintenance,
} from './config';
import { createAppStateStore } from './createAppStateStore';

let store: ReturnType<typeof createAppStateStore>;
beforeEach(() => {
  store = createAppStateStore();
});

it('is in maintenance when the server fails, or when it was announced', () => {
  expect(getIsInMaintenance(store.getState())).toBe(false);
  store.dispatch(actions.getServerStatus.failure(new Error()));
  expect(getIsInServiceMaintenance(store.getState())).toBe(true);
  expect(getIsInMaintenance(store.getState())).toBe(true);
  store.dispatch(actions.getServerStatus.success(200));
  expect(getIsInMaintenance(store.getState())).toBe(false);
  store.dispatch(actions.setRemoteMaintenance(true));
  expect(getIsInMaintenance(store.getState())).toBe(true);
});

it('leads to pages of the website that the server names', () => {
  store.dispatch(actions.getSourceUrl.success('https://shop.example/'));
  store.dispatch(actions.getSourceUrl.failure(new Error()));
  store.dispatch(
    actions.setReferences({
      warranties: { action: '/o/warranties', title: 'Warranties' },
      privacy_policy: { action: 'https://privacy.example/us', title: 'Privacy' },
      faq: null,
      contact_us: { title: 'Contact' } as never,
      help: 'https://shop.example/o/help' as never,
    }),
  );
  const urls = {
    warranties: 'https://shop.example/o/warranties',
    privacy_policy: 'https://privacy.example/us',
  };
  const state = store.getState();
  expect(getAppConfigUrls()(state)).toEqual(urls);
  expect(getAppConfigUrls()(state)).toBe(getAppConfigUrls()(state));
  expect(getAppConfigUrl(ReferenceKey.WARRANTIES)(state)).toBe(urls.warranties);
  expect(getAppConfigUrl(ReferenceKey.PRIVACY_POLICY)(state)).toBe(urls.privacy_policy);
  expect(getAppConfigUrl(ReferenceKey.CONTACT_US)(state)).toBe('https://shop.example/');
});
