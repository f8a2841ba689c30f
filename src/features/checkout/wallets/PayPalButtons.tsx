import type { PayPalReturnRequest } from '@client/contract/commerce/payment';
import { useEffect, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { WebView } from 'react-native-webview';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { phoneOS } from '@/platform/device/phone';
import { palette } from '@/ui/base/palette';
import { PayPalWebView } from './PayPalWebView';
import { buildButtonsPage } from './payPalPages';
import { walletStyles } from './walletStyles';

const PayPalURL = 'OrderItemUpdate?URL=OrderPrepare?URL=OrderDisplayPendingView?orderItemId*=&quantity*=';

interface Props {
  style?: StyleProp<ViewStyle>;
  /** White instead of light grey. */
  pureBackground?: boolean;
  disabled?: boolean;
  shouldReload: boolean;
  setShouldReload: (shouldReload: boolean) => void;
  /** Sets the host's mode in which this component fills the screen. */
  setShowPayPalModal: (isShown: boolean) => void;
  onClick: () => void;
  onPayPalConfirm: (approval: PayPalReturnRequest) => void;
  onCancel: () => void;
  /** PayPal or its token could not be loaded. */
  onError: (error: Error) => void;
}

/** PayPal's own buttons. Its approval flow runs in the same web view, so the host must keep it mounted as it grows. */
export function PayPalButtons({ style, shouldReload, setShowPayPalModal, ...page }: Props) {
  const finishReload = useStableCallback(() => {
    setShowPayPalModal(false);
    page.setShouldReload(false);
  });
  useEffect(() => {
    if (shouldReload) finishReload();
  }, [shouldReload]);

  return (
    <View collapsable={false} style={[style, page.disabled && walletStyles.untouchable]}>
      <ButtonsPage key={String(shouldReload)} {...page} />
    </View>
  );
}

/** One load of the page. Its token, and the request for it, end with it. */
function ButtonsPage({
  pureBackground = false,
  disabled = false,
  setShouldReload,
  onClick,
  onPayPalConfirm,
  onCancel,
  onError,
}: Omit<Props, 'style' | 'shouldReload' | 'setShowPayPalModal'>) {
  const webView = useRef<WebView>(null);
  // From the click to the approval.
  const payment = useRef<{ token?: string } | undefined>(undefined);
  const [run] = useTask();
  const fail = useStableCallback(onError);

  const start = () => {
    // A screen reader can press an element that ignores touches. The page has hidden its buttons by then.
    if (disabled) return setShouldReload(true);
    onClick();
    payment.current = {};
    run(() => APIClient.payPal.getPayPalToken({ overridePayPalAddress: true }), {
      next: (token) => {
        payment.current = { token };
        webView.current?.injectJavaScript(`setToken(${JSON.stringify(token)}); true;`);
      },
      error: fail,
    });
  };
  const handleMessage = (message: string) => {
    if (message === 'click') return start();
    if (message === 'error') return fail(new Error('PayPal could not be loaded'));
    if (message === 'cancel') return onCancel();
    const approval = readApproval(message, payment.current?.token);
    if (!approval) return;
    payment.current = undefined;
    onPayPalConfirm(approval);
  };

  return (
    <PayPalWebView
      ref={webView}
      html={buildButtonsPage(pureBackground ? palette.pure : palette.lightGray)}
      nestedScrollEnabled
      // Otherwise the next user of an iPhone would find the last one signed in to PayPal.
      incognito={phoneOS === 'ios'}
      onMessage={({ nativeEvent }) => handleMessage(nativeEvent.data)}
      onRestart={() => payment.current && onCancel()}
      style={disabled && walletStyles.disabled}
    />
  );
}

/** Any page that the web view reaches can post a message, so an approval must name the token that the app injected. */
function readApproval(message: string, token: string | undefined): PayPalReturnRequest | undefined {
  let data: { payerId?: unknown; token?: unknown } | null;
  try {
    data = JSON.parse(message);
  } catch (error) {
    logger.warn('Error parsing data sent from PayPal WebView', error);
    return undefined;
  }
  if (!token || data?.token !== token || typeof data.payerId !== 'string' || !data.payerId) {
    logger.warn('Ignored a message from PayPal WebView that does not approve this payment');
    return undefined;
  }
  return { PayPalURL, PayerID: data.payerId, token, overridePayPalAddress: true };
}
