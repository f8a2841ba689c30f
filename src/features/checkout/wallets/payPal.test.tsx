import { loggedMessages } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { WebView } from 'react-native-webview';
import { LinkingService } from '@/core/actions/LinkingService';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { PayPalBanner } from './PayPalBanner';
import { PayPalButtons } from './PayPalButtons';

const mockInject = jest.fn();
jest.mock('react-native-webview', () => ({
  WebView: ({ ref }: { ref: never }) => {
    require('react').useImperativeHandle(ref, () => ({ injectJavaScript: mockInject }));
    return null;
  },
}));
afterEach(() => jest.clearAllMocks());

const pages = () => screen.UNSAFE_queryAllByType(WebView).map(({ props }) => props);
const post = (data: string) => act(() => void pages().at(-1)?.onMessage({ nativeEvent: { data } }));

describe('the buttons', () => {
  const token = 'EC"); steal("';
  function show(changes: Partial<ComponentProps<typeof PayPalButtons>> = {}) {
    const host = {
      shouldReload: false,
      setShouldReload: jest.fn(),
      setShowPayPalModal: jest.fn(),
      onClick: jest.fn(),
      onPayPalConfirm: jest.fn(),
      onCancel: jest.fn(),
      onError: jest.fn(),
      ...changes,
    };
    render(<PayPalButtons {...host} />);
    return host;
  }
  async function click() {
    serveApi({ 'POST /paypal/token': { data: { token } } });
    post('click');
    await waitFor(() => expect(mockInject).toHaveBeenCalled());
  }

  test('inject the token as data, and pass on only the approval that names it', async () => {
    const host = show();
    post(JSON.stringify({ payerId: 'EARLY' }));
    await click();
    expect(host.onClick).toHaveBeenCalledTimes(1);
    expect(mockInject).toHaveBeenCalledWith('setToken("EC\\"); steal(\\""); true;');

    const forged = ['hello', 'null', '7', '{"payerId":"P","token":"other"}', JSON.stringify({ token })];
    for (const message of forged) post(message);
    expect(host.onPayPalConfirm).not.toHaveBeenCalled();
    expect(loggedMessages('warn').filter((text) => text.includes('PayPal WebView'))).toHaveLength(6);

    post(JSON.stringify({ payerId: 'P', token }));
    expect(host.onPayPalConfirm).toHaveBeenCalledWith({
      PayPalURL: expect.stringMatching(/^OrderItemUpdate/),
      PayerID: 'P',
      token,
      overridePayPalAddress: true,
    });
  });

  test('leave full screen and forget the token when a cancellation reloads them', async () => {
    const host = show();
    await click();
    post('cancel');
    expect(host.onCancel).toHaveBeenCalled();
    screen.rerender(<PayPalButtons {...host} shouldReload />);
    expect(host.setShowPayPalModal).toHaveBeenCalledWith(false);
    expect(host.setShouldReload).toHaveBeenCalledWith(false);
    post(JSON.stringify({ payerId: 'P', token }));
    expect(host.onPayPalConfirm).not.toHaveBeenCalled();
  });

  const endProcess = () => act(() => void pages()[0]?.onRenderProcessGone());

  test('cancel a payment whose page the phone has ended, unless it is approved', async () => {
    const host = show();
    endProcess();
    expect(host.onCancel).not.toHaveBeenCalled();
    await click();
    post(JSON.stringify({ payerId: 'P', token }));
    endProcess();
    expect(host.onPayPalConfirm).toHaveBeenCalledTimes(1);
    expect(host.onCancel).not.toHaveBeenCalled();

    await click();
    endProcess();
    expect(host.onCancel).toHaveBeenCalledTimes(1);
  });

  test('cancel a payment whose page has ended before its token arrived', () => {
    serveApi({ 'POST /paypal/token': heldBack({ data: { token } }).respond });
    const host = show();
    post('click');
    endProcess();
    expect(host.onCancel).toHaveBeenCalledTimes(1);
  });

  test('report that PayPal cannot be loaded', () => {
    const host = show();
    post('error');
    expect(host.onError).toHaveBeenCalledWith(new Error('PayPal could not be loaded'));
  });

  test('report a token that cannot be fetched', async () => {
    serveApi({ 'POST /paypal/token': { status: 400, data: { name: 'InvalidPayPalAddressError' } } });
    const host = show();
    post('click');
    await waitFor(() => expect(host.onError).toHaveBeenCalled());
    expect(mockInject).not.toHaveBeenCalled();
  });

  test('keep no session on an iPhone, and need no second window on Android', () => {
    show();
    expect(pages()[0]).toMatchObject({ incognito: true, setSupportMultipleWindows: false });
  });

  test('start nothing while disabled', () => {
    const host = show({ disabled: true });
    post('click');
    expect(host.onClick).not.toHaveBeenCalled();
    expect(host.setShouldReload).toHaveBeenCalledWith(true);
  });

  test.each([
    ['https://bank.example/verify', true],
    ['about:blank', true],
    ['tel:5550100', false],
  ])('load %s in place: %s', (url, isLoaded) => {
    const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue(undefined);
    show();
    expect(pages()[0]?.onShouldStartLoadWithRequest({ url, isTopFrame: true })).toBe(isLoaded);
    expect(openUrl.mock.calls).toEqual(isLoaded ? [] : [[url]]);
  });
});

describe('the banner', () => {
  const banner = (changes: Partial<ComponentProps<typeof PayPalBanner>> = {}) => (
    <PayPalBanner readyToShow shouldReload={false} amount={40} disabled={false} fontSize={11} {...changes} />
  );
  const wait = (time = 500) => act(() => void jest.advanceTimersByTime(time));
  const button = () => screen.getByRole('button', { name: 'PayPal Pay Later Offers' });
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('loads when the checkout is ready, follows the amount, and reloads on request', () => {
    render(banner({ readyToShow: false }));
    wait();
    expect(button()).toBeDisabled();
    screen.rerender(banner());
    screen.rerender(banner({ amount: 50 }));
    wait();
    expect(pages()[0]?.source.html).toContain('data-pp-style-text-size="11" data-pp-amount="50"');

    screen.rerender(banner({ amount: 60 }));
    expect(mockInject).toHaveBeenLastCalledWith(expect.stringContaining('setAmount(60)'));
    expect(pages()[0]?.source.html).toContain('"50"');

    screen.rerender(banner({ amount: 60, shouldReload: true }));
    screen.rerender(banner({ amount: 60 }));
    expect(pages()).toEqual([]);
    wait();
    expect(pages()[0]?.source.html).toContain('"60"');
  });

  const domain = buildConfig('PAYPAL_DOMAIN');
  test.each([
    [`https://www.${domain}/us/home`, false],
    [`https://${domain}/home`, false],
    [`https://www.${domain}/us/terms`, true],
    [`https://not${domain}/home`, true],
  ])('at %s the offers stay open: %s', (url, staysOpen) => {
    render(banner());
    wait();
    fireEvent.press(button());
    wait();
    act(() => void pages()[1]?.onNavigationStateChange({ url }));
    wait(2000);
    expect(pages()).toHaveLength(staysOpen ? 2 : 1);
  });
});
