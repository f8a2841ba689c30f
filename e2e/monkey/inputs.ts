import { seededPassword } from '../../sandbox/seed/people';
import { productNumbered } from '../../sandbox/seed/products';

const card = '4111111111111111';
const giftCard = '6006490000000050';
const resetKey = Buffer.from('nonmember@example.com').toString('base64url');

/** What the monkey enters that must never reach the log, the console or an SDK. */
export const secrets = [seededPassword, card, '4111 1111 1111', giftCard, '6006 4900 0000', resetKey];

/** By a field's label; the first pattern that matches counts. The first text of each row works. */
const textsByLabel: [RegExp, string[]][] = [
  [/\bpin\b/i, ['1234567']],
  [/password/i, [seededPassword]],
  [/e-?mail/i, ['vip@example.com', 'vip@example.com', 'nonmember@example.com', 'new@example.com']],
  [/paste a code/i, ['020889430380', '1HGCR2F84EA012344', giftCard]],
  [/\bvin\b/i, ['1HGCR2F84EA012344', '4T1BF1FK6FU034821', '1GCVKREC3EZ215530', '1HGCR2F84EA999999']],
  [/plate/i, ['AAA-0000', 'HWB-5632', 'GMT-2155']],
  [/gift/i, [giftCard]],
  [/cv[vc]|security|verification value/i, ['123']],
  [/expir|mm ?\/ ?yy/i, [`12${(new Date().getFullYear() + 2) % 100}`]],
  [/name/i, ['Whitlock']],
  [/card/i, [card, card, '4000000000000002', '4000000000000127']],
  [/zip|postal/i, ['43215', '43215', '43222', '43202', '43204', '43210', '58102']],
  [/phone|mobile/i, ['6142987650']],
  [/promo|coupon/i, ['SAVES15', 'ORVSAVES25', 'STOP20', 'WELCOME10']],
  [/code/i, ['123456']],
  [/order/i, ['111026611', '111026615']],
  [/address|street/i, ['9 Elm St', '12 Main St']],
  [/city|your location/i, ['Columbus']],
  [/store|transaction/i, ['1201']],
  [/quantity|qty|amount|total/i, ['1', '2', '10']],
  [/search/i, ['brake pads', 'KGD-35', 'batery', 'wipers', 'floor mats', 'oil', 'unicorn']],
];

export const fittingTexts = (label: string) =>
  textsByLabel.find(([pattern]) => pattern.test(label))?.[1] ?? [
    'Works well and was easy to put in, I would buy it again any time.',
  ];

export const hostileTexts = [
  ...['', '   ', '0', '-1', '1e99', '9'.repeat(40), 'long '.repeat(400)],
  ...['%', '../..', '\\', '([*', '$&', "O'Brien & Sons #1?", '__proto__', 'constructor'],
  ...['<img src=x onerror=alert(1)>', '🚗🔧 ñ \u202eßİ', '٣٤٥'],
];

const productLink = (partNumber: string) => `/p/part/${productNumbered(partNumber).id}-P`;

export const links = [
  ...['KGD-35', 'PTC1', 'PXD1612', 'IBX1290', 'GCC1', 'PIC4', 'BC502', 'ZCR-3', 'HCC1084'].map(productLink),
  `${productLink('PIC4')}?store=1202`,
  '/p/none/1-P',
  '/c3/oil-filters/15341',
  '/brands/kelmont',
  '/brands/%',
  '/web/SearchResults?searchTerm=brake+pads',
  '/web/SearchResults?searchTerm=KGD-35',
  '/o/samples',
  '/o/nowhere',
  '/o/shop-all',
  '/o/rebates-sweepstakes',
  '/r/how-to/oil',
  '/projects/brakes',
  '/projects/wash-day',
  '/projects/oil-change',
  '/s/battery-finder',
  '/web/VelmoraRewards#offers',
  '/web/StoreLocatorView',
  '/web/UserRegistrationForm',
  '/web/GuestOrderDetailsView?krypto=x',
  `/web/ResetPasswordAction?resetKey=${resetKey}`,
  'https://parts.example/',
  'javascript:alert(1)',
];
