import { CancelError } from '@client/contract/errors/CancelError';
import { HttpError } from '@client/contract/errors/HttpError';
import {
  BadCommunicationError,
  ConflictError,
  NotFoundError,
  ValidationError,
} from '@client/contract/errors/typedErrors';
import { handleHTTPError } from '@client/core/http/handleHTTPError';
import { InvalidResponseFormatError } from '@client/core/http/InvalidResponseFormatError';
import { getAccessibilityLabelForPrice, readBySymbols } from './accessibilityUtils';
import { breakableEmail } from './breakableEmail';
import { convertCurrencyToString, DollarSignPosition } from './convertCurrencyToString';
import { extractErrorMessage, getActualWaitTimeForNextAuthentication } from './extractErrorMessage';
import { toUpperSnakeCase } from './toUpperSnakeCase';

const { PREFIX, INFIX, POSTFIX } = DollarSignPosition;
const lost = new HttpError(undefined, undefined, { requestId: '1', name: '', message: '' });

it.each([
  [new ValidationError({ message: 'Enter a name' }), 'Oops, something went wrong! Enter a name'],
  ['Enter a name', 'Oops, something went wrong! Enter a name'],
  ['Oops, something went wrong!', 'Oops, something went wrong!'],
  [new ValidationError({ message: undefined }), 'Oops, something went wrong!'],
  [undefined, 'Oops, something went wrong!'],
  [
    new ConflictError({ message: 'You have this card already' }),
    'Oops, something went wrong! You have this card already',
  ],
  [new NotFoundError(), 'Oops, something went wrong!'],
  [new BadCommunicationError({ message: 'connect ETIMEDOUT' }), 'Oops, something went wrong!'],
  [new Error('Enter a name'), 'Oops, something went wrong! Enter a name'],
  [lost, 'Oops, something went wrong!'],
  [handleHTTPError(lost), 'Oops, something went wrong!'],
  [new InvalidResponseFormatError(), 'Oops, something went wrong!'],
  [new CancelError('Cancelled due to restartOrCancelWhen'), 'Oops, something went wrong!'],
])('shows the user a failure: %s', (error, text) => {
  expect(extractErrorMessage(error)).toBe(text);
});

it.each([
  [{ data: { waitTime: 1 } }, '1 second'],
  [{ data: { waitTime: 30 } }, '30 seconds'],
  [{ data: { waitTime: 0 } }, 'a moment'],
  [{ data: { waitTime: '30' } }, 'a moment'],
  [{}, 'a moment'],
])('puts a wait into words: %j', (error, text) => {
  expect(getActualWaitTimeForNextAuthentication(error)).toBe(text);
});

it.each([
  [convertCurrencyToString(0, INFIX, true), 'Free'],
  [convertCurrencyToString(0, INFIX), '$0.00'],
  [convertCurrencyToString(-3, PREFIX), '$-3.00'],
  [convertCurrencyToString(-1.5, INFIX), '-$1.50'],
  [convertCurrencyToString(7, POSTFIX, false, 1), '7.0$'],
  [getAccessibilityLabelForPrice(12.5), '$12.50'], // the tests run on an iPhone
  [readBySymbols('123'), '1 2 3'],
  [breakableEmail('ann@example.com'), 'ann\u200b@example.com'],
  [toUpperSnakeCase('summer/deals2024'), 'SUMMER_DEALS_2024'],
  [
    toUpperSnakeCase("Driver's Brake Pads & Café-Racer shoeTrees"),
    'DRIVERS_BRAKE_PADS_CAFE_RACER_SHOE_TREES',
  ],
])('writes %s', (text, expected) => {
  expect(text).toBe(expected);
});
