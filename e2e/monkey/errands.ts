import { setTimeout as wait } from 'node:timers/promises';
import { VelmoraFlowType } from '@client/contract/customer/loyaltyEnums';
import { productNumbered } from '../../sandbox/seed/products';
import {
  type Action,
  fillForm,
  openAnyRoute,
  openDirectly,
  returnLater,
  tap,
  tapAndGoOn,
  tapTwice,
  type,
} from './actions';
import { fittingTexts } from './inputs';
import type { Monkey } from './Monkey';
import type { Target } from './readScreen';

/** One step of an errand. Returns false if the screen doesn't offer it, because any earlier step may have failed. */
type Step = (monkey: Monkey) => Promise<boolean>;

const step =
  (label: RegExp, act: (monkey: Monkey, target: Target) => Promise<unknown> = tap): Step =>
  async (monkey) => {
    const { screen, sandbox } = monkey;
    let target = await screen.find(label);
    // The last step may still wait for the server, without showing it.
    if (!target && (await sandbox.rest())) target = await screen.find(label);
    if (target) await act(monkey, target);
    return target !== undefined;
  };

/** A step that every screen offers. */
const always =
  (act: Action): Step =>
  async (monkey) => {
    await act(monkey);
    return true;
  };

const open = (name: string, params?: object) => always((monkey) => openDirectly(monkey, { name, params }));

const workingText = ({ label }: Target) => fittingTexts(label)[0] ?? '';
const fill = (monkey: Monkey) => fillForm(monkey, workingText);

const openProduct: Step = (monkey) => {
  const { id } = productNumbered(monkey.dice.pick(['QB22', 'KGD-35', 'OFS-5W30', 'PTC1']));
  return open('ProductDetails', { productId: id })(monkey);
};

const payByCard = [
  step(/^Add a Credit or Debit Card/i),
  step(/^Credit Card Number/i, fill),
  step(/^Add Card/i),
  step(/CVV/i, (monkey, field) => type(monkey, field, workingText(field))),
];
const payByGiftCard = [
  step(/^Add a Gift Card/i),
  step(/Gift Card Number/i, fill),
  step(/^Apply Gift Card/i, tapTwice),
];
const payByWallet = [step(/^Pay with +(Apple|Google)/i), step(/^Buy with/i), step(/^Pay$/i, tapTwice)];

/** Changes the cart, and places the order while the change is still on its way. */
const changeAndOrder: Step = async (monkey) => {
  const { sandbox, dice, page } = monkey;
  const change = dice.pick([
    step(/^Promo Code Input/, async (_, field) => {
      await type(monkey, field, dice.pick(['SAVES15', 'ORVSAVES25']));
      sandbox.nextChange = 'late';
      await page.keyboard.press('Enter');
    }),
    step(/^(Remove (Promo|Pickup)|Increase Quantity)/, (_, target) => {
      sandbox.nextChange = 'late';
      return tap(monkey, target);
    }),
  ]);
  await change(monkey);
  await wait(500);
  return step(/^Place Order/i)(monkey);
};

const addToCart = [openProduct, step(/^Add to Cart/i, tapAndGoOn)];

const addPickupPerson = [
  step(/^Authorize another person/),
  step(/^First Name/i, fill),
  step(/^Save$/, tapAndGoOn),
  open('CartCheckout'),
];

/** Buys something, and as a guest also signs up with it. */
const shop = ({ dice, os }: Monkey) => [
  openProduct,
  step(/^Add to Cart/i),
  open('CartCheckout'),
  ...(dice.chance(0.3) ? addPickupPerson : []),
  ...(dice.chance(0.25) ? payByGiftCard : []),
  ...(os === 'ios' && dice.chance(0.3) ? payByWallet : payByCard),
  ...(dice.chance(0.5) ? [changeAndOrder] : []),
  step(/^Place Order/i, tapTwice),
  step(/^Not Now/i),
  step(/^Password/, fill),
  step(/^Sign Up$/, dice.pick([tap, tapAndGoOn])),
];

/** Opens a screen that only members see, signs up or in on the way, and declines the loyalty programme. */
const becomeMember = ({ dice }: Monkey) => {
  const name = dice.pick(['AddressBook', 'StoredPayments', 'UserProfile', 'SavedForLater', 'Velmora']);
  const email = dice.pick(['nonmember@example.com', 'club@example.com']);
  const newEmail = `new${dice.between(1, 9999)}@example.com`;
  const fillWith = (address: string) => (monkey: Monkey) =>
    fillForm(monkey, (field) => (/mail/i.test(field.label) ? address : workingText(field)));
  const ways = [
    [
      open(name),
      step(/^Enter your Email|^Email/i, fillWith(email)),
      step(/^Sign In$/, dice.pick([tap, tapAndGoOn])),
    ],
    [
      open(name, { authNavigationType: 'sign-up' }),
      step(/^First Name/i, fillWith(newEmail)),
      step(/^Sign Up$/, dice.pick([tap, tapAndGoOn])),
    ],
  ];
  return [...dice.pick(ways), step(/^Not Now/i)];
};

const joinVelmora = ({ dice }: Monkey) => [
  open('VelmoraForm', { flowType: VelmoraFlowType.JOIN }),
  step(/^Join Now/),
  step(/^Verification Code/, fill),
  step(/^Verify/, dice.pick([tap, tapAndGoOn])),
  step(/^Done/),
];

const manageData = ({ dice, os }: Monkey) =>
  dice.pick([
    [open('AddressBook'), step(/^Select Address/, tapAndGoOn)],
    [open('AddressForm'), step(/^First Name/i, fill), step(/^Save/, tapAndGoOn)],
    [open('CartCheckout'), step(/^Edit Address/), step(/^Select Address/), step(/^Done/, tapAndGoOn)],
    [open('AddressBook'), step(/^Edit Address/), step(/^Delete/), step(/^Delete/, tapAndGoOn)],
    [open('UserProfile'), step(/^Receive Emails/, tapAndGoOn)],
    [
      open('OrderDetails', { orderId: '111026611' }),
      step(/^Cancel Order/i),
      step(/^Reason for Canceling/),
      step(/^Changed Mind/),
      ...(os === 'ios' ? [step(/^Done/)] : []),
      step(/^Cancel My Order/, tapAndGoOn),
    ],
    [
      open('CartCheckout'),
      step(/^Select a Velmora Reward/),
      step(/^\$\d/),
      step(/^Apply Velmora/, tapAndGoOn),
    ],
  ]);

/** Chooses another vehicle or store on the home screen, which opens a tray for it. */
const chooseDefaults = ({ dice }: Monkey) => [
  open('Home'),
  step(dice.pick([/^\d{4} /, /, OH \d{5}/]), dice.pick([tap, tapTwice])),
  step(/^\d{4} |^Make My Store/i, tapAndGoOn),
];

const choice = /^Select( Address|\d)|^Credit card ending|Select[A-Z]\w+ Auto Parts/;
/** Changes their mind while the first choice is still on its way. */
const chooseTwice = ({ dice }: Monkey) => [
  open(dice.pick(['VehicleGarage', 'StoreLocator', 'AddressBook', 'StoredPayments'])),
  step(choice, async (monkey) => {
    const { screen, sandbox } = monkey;
    const choices = screen.view.targets.filter(({ label }) => choice.test(label));
    sandbox.nextChange = 'late';
    await tap(monkey, dice.pick(choices));
    await wait(600);
    await tap(monkey, dice.pick(choices));
  }),
];

/** Adds a vehicle, and leaves while it is being saved. */
const addVehicle = [
  open('VehicleSearchByVin'),
  step(/VIN/i, fill),
  step(/^(Search|Find|Continue|Submit)/, tapAndGoOn),
  step(/^\d{4} /, tapAndGoOn),
];

/** Comes back to the app when prices or the day have changed. */
const comeBack = [always(openAnyRoute), always(returnLater)];

/**
 * Does a few steps in a row that random taps almost never do. Yields after each, so that the usual checks run in between.
 */
export async function* runErrand(monkey: Monkey) {
  const { dice, sandbox } = monkey;
  const isMember = !!sandbox.findUser().user?.account;
  const errands: [Step[], number][] = [
    [shop(monkey), 3],
    [addToCart, 1],
    [chooseDefaults(monkey), 1],
    [chooseTwice(monkey), 1],
    [addVehicle, 1],
    [comeBack, 1],
    [manageData(monkey), isMember ? 2 : 0],
    [joinVelmora(monkey), isMember ? 1 : 0],
    [becomeMember(monkey), isMember ? 0 : 2],
  ];

  // An errand may take sixty calls, so on the visit's own network few would get to the end.
  const usual = sandbox.network;
  sandbox.network = dice.pick(['good', 'good', 'slow', usual] as const);
  const [steps] = dice.pick(errands, ([, weight]) => weight);
  for (const takeStep of steps) if (await takeStep(monkey)) yield;
  sandbox.network = usual;
}
