import { memo, useEffect, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { WebView } from 'react-native-webview';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { parseUrl } from '@/core/texts/parseUrl';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { TextButton } from '@/ui/controls/TextButton';
import { FullScreenModal } from '@/ui/modals/FullScreenModal';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { PayPalWebView } from './PayPalWebView';
import { buildBannerPage, buildOffersPage } from './payPalPages';
import { walletStyles } from './walletStyles';

const title = 'PayPal Pay Later Offers';
const LOAD_DELAY = 500;

interface Props {
  style?: StyleProp<ViewStyle>;
  /** The banner loads the first time that this is true. */
  readyToShow: boolean;
  shouldReload: boolean;
  /** In dollars. */
  amount: number;
  disabled: boolean;
  fontSize: number;
}

/** PayPal's pay-later message for an amount. A press opens the offers. */
export const PayPalBanner = memo(function PayPalBanner({ style, disabled, ...content }: Props) {
  const { amount } = content;
  const page = useBannerPage(content);
  const [isOpen, setIsOpen] = useState(false);

  const webView = useRef<WebView>(null);
  const showAmount = useStableCallback((value: number) => {
    // A page that is still loading has no such function; it gets the amount when it has loaded.
    if (value) webView.current?.injectJavaScript(`window.setAmount && setAmount(${value}); true;`);
  });
  useEffect(() => showAmount(amount), [amount]);

  return (
    <>
      <TextButton accessibilityLabel={title} disabled={disabled || !page} onPress={() => setIsOpen(true)}>
        <View style={[style, walletStyles.untouchable]}>
          {page ? (
            <PayPalWebView
              ref={webView}
              html={page}
              onLoadEnd={() => showAmount(amount)}
              style={disabled && walletStyles.disabled}
            />
          ) : (
            <LoadingIndicator visible size="small" />
          )}
        </View>
      </TextButton>
      <OffersModal isVisible={isOpen} amount={amount} onClose={() => setIsOpen(false)} />
    </>
  );
});

/** Returns the banner's page, or nothing while it waits to load or reload. */
function useBannerPage({ readyToShow, shouldReload, amount, fontSize }: Omit<Props, 'style' | 'disabled'>) {
  const [page, setPage] = useState<string>();
  // The host resets `shouldReload` immediately, which must not stop the timer.
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const build = useStableCallback(() => setPage(buildBannerPage(fontSize, amount)));
  const isLoaded = useStableCallback(() => !!page);
  useEffect(() => {
    if (!shouldReload && (!readyToShow || isLoaded())) return;
    setPage(undefined);
    clearTimeout(timer.current);
    timer.current = setTimeout(build, LOAD_DELAY);
  }, [readyToShow, shouldReload]);
  return page;
}

type OffersModalProps = { isVisible: boolean; amount: number; onClose: () => void };

function OffersModal({ isVisible, amount, onClose }: OffersModalProps) {
  return (
    <FullScreenModal isVisible={isVisible} accessibilityLabel={title} onBackButtonPress={onClose}>
      <CustomHeader title={title} centerTitle onBackButtonPress={onClose} />
      <PayPalWebView
        html={buildOffersPage(amount)}
        onMessage={({ nativeEvent }) => nativeEvent.data === 'close' && onClose()}
        onNavigationStateChange={({ url }) => isPayPalHome(url) && onClose()}
      />
    </FullScreenModal>
  );
}

function isPayPalHome(url: string) {
  const { hostName = '', pathName } = parseUrl(url);
  return `.${hostName}`.endsWith(`.${buildConfig('PAYPAL_DOMAIN')}`) && pathName.endsWith('/home');
}
