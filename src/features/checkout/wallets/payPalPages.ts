import { buildConfig } from '@/platform/runtime/buildConfig';

// The pages that run PayPal's script in a web view. They reach the app by `post`, which takes a text.

function sdkUrl(settings: Record<string, string>) {
  const query = Object.entries({ 'client-id': buildConfig('PAYPAL_CLIENT_ID') ?? '', ...settings })
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&');
  return `https://www.${buildConfig('PAYPAL_DOMAIN')}/sdk/js?${query}`;
}

type Page = { settings: Record<string, string>; body: string; script: string; background?: string };

const page = ({ settings, body, script, background = 'transparent' }: Page) => `<!DOCTYPE html>
<html lang="en">
  <head>
    <title>PayPal</title>
    <meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
    <meta http-equiv="X-UA-Compatible" content="IE=edge">
  </head>
  <body style="margin: 0; overflow: hidden; background: ${background}">
    ${body}
    <script src="${sdkUrl(settings)}" onerror="window.ReactNativeWebView?.postMessage('error')"></script>
    <script>
      const post = (message) => window.ReactNativeWebView.postMessage(message);
      ${script}
    </script>
  </body>
</html>`;

const attribute = (name: string, value: number) => (value ? ` ${name}="${value}"` : '');

/** The pay-later message. The app updates it by calling `setAmount`. */
export const buildBannerPage = (fontSize: number, amount: number) =>
  page({
    settings: { components: 'messages' },
    body: `<div data-pp-message${attribute('data-pp-style-text-size', fontSize)}${attribute('data-pp-amount', amount)}></div>`,
    script: `window.setAmount = (amount) =>
        document.querySelector('[data-pp-message]').setAttribute('data-pp-amount', amount);`,
  });

/** The pay-later offers. Posts "close". */
export const buildOffersPage = (amount: number) =>
  page({
    settings: { components: 'messages' },
    body: `<div data-pp-message hidden${attribute('data-pp-amount', amount)}></div>`,
    script: `paypal.MessagesModal({ ${amount ? `amount: ${amount}, ` : ''}onClose: () => post('close') }).show();`,
  });

/**
 * The buttons. Posts "click", waits for the app to call `setToken`, then posts "cancel" or the approval as JSON; or "error"
 * if PayPal can't be loaded.
 */
export const buildButtonsPage = (background: string) =>
  page({
    settings: {
      ...(buildConfig('ENABLE_PAYPAL_PAY_LATER_OUTSIDE_US') === 'true' && { 'buyer-country': 'US' }),
      'enable-funding': 'paylater',
      locale: 'en_US',
      commit: 'false',
      intent: 'order',
    },
    background,
    body: '<div id="buttons" style="display: grid; grid-auto-flow: column; grid-auto-columns: 1fr; column-gap: 8px"></div>',
    script: `let token;
      window.setToken = (value) => { token = value; };
      const waitForToken = async () => {
        while (!token) await new Promise((resolve) => setTimeout(resolve, 1000));
        return token;
      };
      const handlers = {
        createOrder() {
          document.getElementById('buttons').style.display = 'none';
          post('click');
          return waitForToken();
        },
        onApprove: ({ payerID, orderID }) => post(JSON.stringify({ payerId: payerID, token: orderID })),
        onCancel: () => post('cancel'),
      };
      const createButton = (fundingSource, style) =>
        paypal.Buttons({ ...handlers, fundingSource, style: { height: 48, ...style } });
      const payLater = createButton(paypal.FUNDING.PAYLATER, { color: 'blue' });
      const canPayLater = payLater.isEligible();
      const look = canPayLater ? { color: 'gold', label: 'paypal' } : { color: 'blue', label: 'checkout' };
      createButton(paypal.FUNDING.PAYPAL, look).render('#buttons');
      if (canPayLater) payLater.render('#buttons');`,
  });
