// Simulates the parts of PayPal's script that the app uses: the buttons, whose flow ends in an approval or a
// cancellation, and the pay-later message with its window.
(() => {
  // Read at the start because document.currentScript is null once the script has finished, for
  // instance in a click handler. The query of the script's own address holds the settings.
  const settings = new URL(document.currentScript.src).searchParams;
  const colours = { gold: ['#ffc439', '#003087'], blue: ['#0070ba', '#ffffff'] };
  const ways = [
    { payerID: 'PAYER7SANDBOX', name: 'Balance', about: 'Pays at once.' },
    { payerID: 'DECLINED', name: 'Empty bank account', about: 'Is declined when the order is placed.' },
  ];

  const make = (tag, style, content = '') => {
    const element = document.createElement(tag);
    element.style.cssText = `box-sizing:border-box;font-family:Helvetica,Arial,sans-serif;${style}`;
    // Wrapping and flattening lets content be a single string or element, or a list of them.
    // Strings are appended as text and not parsed as HTML.
    element.append(...[content].flat());
    return element;
  };
  const pressable = (style, content, onPress) => {
    const button = make('button', `border:0;cursor:pointer;${style}`, content);
    // A button inside a form would otherwise submit it when pressed.
    button.type = 'button';
    button.onclick = onPress;
    return button;
  };
  // Covers the window until the caller removes the returned element; the sheet has no way to close
  // itself.
  const sheet = (title, content) => {
    const head = make('h1', 'margin:0 0 16px;font-size:22px;color:#003087', title);
    const element = make(
      'div',
      'position:fixed;inset:0;padding:24px;background:#fff;overflow:auto;z-index:9',
      [head, ...content],
    );
    document.body.append(element);
    return element;
  };

  // Runs one payment. A waiting sheet stays up until createOrder, which must return a promise,
  // resolves with the order's id; then a sheet of choices takes its place. A way to pay ends in
  // onApprove with the payer and the order, the last button in onCancel with the order alone.
  function approve({ createOrder, onApprove, onCancel }) {
    const waiting = sheet('PayPal', ['One moment ...']);
    // Makes the handler for a choice. It reads the variable "open" when the button is pressed, by
    // which time that holds the sheet of choices, and removes the sheet before the shop's callback
    // runs.
    const close = (answer) => () => {
      open.remove();
      answer();
    };
    let open = waiting;
    createOrder().then((orderID) => {
      waiting.remove();
      open = sheet('Pay with PayPal', [
        make(
          'p',
          'margin:0 0 16px;color:#444',
          'Choose how to pay. The shop places your order when you are back.',
        ),
        ...ways.map(({ payerID, name, about }) =>
          pressable(
            'display:block;width:100%;margin:0 0 12px;padding:16px;border-radius:8px;background:#f0f4fa;text-align:left',
            [make('b', 'display:block;font-size:16px;color:#003087', name), about],
            close(() => onApprove({ payerID, orderID })),
          ),
        ),
        pressable(
          'padding:12px 0;background:none;color:#0070ba;font-size:15px',
          'Cancel and return to the shop',
          close(() => onCancel({ orderID })),
        ),
      ]);
    });
  }

  // What remains after the two named options are the callbacks, which go to approve unchanged when
  // the button is pressed.
  const createButtons = ({ fundingSource = 'paypal', style = {}, ...flow }) => ({
    // Pay later needs both settings in the script's address; other funding sources need neither.
    isEligible: () =>
      fundingSource !== 'paylater' ||
      (settings.get('enable-funding') === 'paylater' && settings.get('buyer-country') === 'US'),
    // Reaches isEligible through "this", so it has to be called as a method of the returned
    // object. A button that is not eligible adds nothing to the page, and the promise still
    // resolves.
    render(container) {
      if (!this.isEligible()) return Promise.resolve();
      const { height = 48, color = 'gold', label = 'paypal' } = style;
      // A colour without an entry is shown as gold.
      const [background, text] = colours[color] ?? colours.gold;
      const name =
        fundingSource === 'paylater' ? 'Pay Later' : label === 'checkout' ? 'PayPal Checkout' : 'PayPal';
      const target = typeof container === 'string' ? document.querySelector(container) : container;
      target.append(
        pressable(
          `width:100%;height:${height}px;border-radius:4px;background:${background};color:${text};font:italic bold 18px Helvetica,Arial,sans-serif`,
          name,
          () => approve(flow),
        ),
      );
      return Promise.resolve();
    },
  });

  // A quarter of the amount, rounded to cents: 100 gives $25.00 and 60 gives $15.00.
  const instalment = (amount) => `$${(amount / 4).toFixed(2)}`;

  const createModal = ({ amount, onClose = () => {} }) => ({
    // Draws nothing yet, because show builds a new sheet each time it is called.
    render: () => Promise.resolve(),
    show() {
      // Within this method, the name "window" means the sheet and hides the browser's global.
      const window = sheet('Pay Later with PayPal', [
        make(
          'p',
          'color:#444',
          `Pay in 4: ${amount ? `four payments of ${instalment(amount)}` : 'four equal payments'}, one every two weeks, without interest.`,
        ),
        make('p', 'color:#444', 'Pay Monthly: spread purchases of $199 and more over up to 24 months.'),
        pressable('padding:12px 0;background:none;color:#0070ba;font-size:15px', 'Close', () => {
          window.remove();
          onClose();
        }),
      ]);
    },
    hide() {},
  });

  /** Renders the message into every element marked for one, and again when its amount changes. */
  const createMessages = () => ({
    render() {
      for (const element of document.querySelectorAll('[data-pp-message]')) {
        const write = () => {
          // A missing attribute gives NaN and an empty one 0. Both count as false, so the message
          // then names no sum.
          const amount = Number(element.dataset.ppAmount);
          const offer = amount
            ? `4 interest-free payments of ${instalment(amount)}`
            : '4 interest-free payments';
          element.replaceChildren(
            make('div', `font-size:${element.dataset.ppStyleTextSize ?? 12}px;color:#2c2e2f`, [
              make('b', 'font-style:italic;color:#003087', 'PayPal '),
              `${offer}. `,
              make('u', 'color:#0070ba', 'Learn more'),
            ]),
          );
        };
        // Watches the amount alone, so replacing the element's children does not set off the
        // observer again. It reports only later changes, which is why the first message is written
        // by the direct call.
        new MutationObserver(write).observe(element, { attributeFilter: ['data-pp-amount'] });
        write();
      }
      return Promise.resolve();
    },
  });

  window.paypal = {
    FUNDING: { PAYPAL: 'paypal', PAYLATER: 'paylater' },
    Buttons: createButtons,
    Messages: createMessages,
    MessagesModal: createModal,
  };
  if (settings.get('components')?.includes('messages')) {
    // This render does not use "this", so it can be taken off its object and passed as a listener.
    const { render } = createMessages();
    // While the document is loading, elements further down do not exist yet and the search for
    // marked ones would miss them.
    if (document.readyState === 'loading') addEventListener('DOMContentLoaded', render);
    else void render();
  }
})();
