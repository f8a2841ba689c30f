import { productNumbered } from '../../sandbox/seed/products';
import { fillForm, openDirectly, tap, tapTwice, type } from './actions';
import { fittingTexts } from './inputs';
import type { Monkey } from './Monkey';
import type { Target } from './readScreen';

/** One step towards an order. Returns false if the screen doesn't offer it, because any earlier step may have failed. */
type Step = (monkey: Monkey) => Promise<boolean>;

const step =
  (label: RegExp, act: (monkey: Monkey, target: Target) => Promise<unknown> = tap): Step =>
  async (monkey) => {
    const target = await monkey.screen.find(label);
    if (target) await act(monkey, target);
    return target !== undefined;
  };

const workingText = ({ label }: Target) => fittingTexts(label)[0] ?? '';

const openProduct: Step = async (monkey) => {
  const { id } = productNumbered(monkey.dice.pick(['QB22', 'KGD-35', 'OFS-5W30']));
  await openDirectly(monkey, { name: 'ProductDetails', params: { productId: id } });
  return true;
};

const payByCard = [
  step(/^Add a Credit or Debit Card/i),
  step(/^Credit Card Number/i, (monkey) => fillForm(monkey, workingText)),
  step(/^Add Card/i),
  step(/CVV/i, (monkey, field) => type(monkey, field, workingText(field))),
  step(/^Place Order/i, tapTwice),
];
const payByGiftCard = [
  step(/^Add a Gift Card/i),
  step(/Gift Card Number/i, (monkey) => fillForm(monkey, workingText)),
  step(/^Apply Gift Card/i, tapTwice),
];
const payByWallet = [step(/^Pay with +(Apple|Google)/i), step(/^Buy with/i), step(/^Pay$/i, tapTwice)];

/**
 * Tries to get from a product to a placed order, which random taps almost never do. Yields after each step, so that the
 * usual checks run in between.
 */
export async function* checkOut(monkey: Monkey) {
  const { dice, os, sandbox } = monkey;
  const payment = os === 'ios' && dice.chance(0.3) ? payByWallet : payByCard;
  const steps = [
    openProduct,
    step(/^Add to Cart/i),
    step(/^View in Cart|^\d*Cart/i),
    ...(dice.chance(0.25) ? payByGiftCard : []),
    ...payment,
    step(/^Not Now/i),
  ];

  // A checkout takes some sixty calls, so on the visit's own network few would get to the end.
  const usual = sandbox.network;
  sandbox.network = dice.pick(['good', 'slow', usual] as const);
  for (const takeStep of steps) if (await takeStep(monkey)) yield;
  sandbox.network = usual;
}
