import {
  AccountLockedError,
  AccountPermanentlyLockedError,
  BadRequestError,
  DisabledAccountError,
  ExpiredPasswordError,
  InvalidPasswordFormatError,
  LoginTemporaryNotAllowedError,
} from '@client/contract/errors/typedErrors';
import { ApiError } from '../hosts/ApiError';
import type { Membership } from './loyalty';

/** What makes a guest a registered user. */
export interface Account {
  /** In lower case. It is also the login name. */
  email: string;
  password: string;
  firstName: string;
  lastName: string;
  /** Ten digits. Without one no code can reach the user. */
  phone?: string;
  receiveEmailPreference: boolean;
  receiveSMSPreference: boolean;
  /** The number of wrong passwords and codes since the last correct one. */
  failedAttempts: number;
  /** Logins are rejected until this time, in ms of the world's clock. */
  waitUntil?: number;
  lock?: 'locked' | 'lockedForGood' | 'disabled';
  isPasswordExpired?: boolean;
  /** Overrides the default token lifetime, in ms. */
  tokenLifetime?: number;
  /** Present once the user has joined the loyalty programme. */
  membership?: Membership;
}

/** The sandbox sends no text messages, so the verification code is always this one. */
export const verificationCode = '123456';

const maxAttempts = 6;
const attemptsUntilWait = 3;
const waitSeconds = 30;

/** Throws unless the password is correct and the account may log in. */
export function checkPassword(account: Account, password: string, now: number) {
  if (account.lock === 'disabled') throw new ApiError(DisabledAccountError, 'This account is disabled.');
  if (account.lock) throw lockedError(account);
  countAttempt(account, account.password === password, now);
  if (account.isPasswordExpired) throw new ApiError(ExpiredPasswordError, 'The password has expired.');
}

/** Throws unless the verification code is correct. A correct one unlocks a locked account. */
export function checkCode(account: Account, code: string, now: number) {
  if (account.lock === 'lockedForGood') throw lockedError(account);
  countAttempt(account, code === verificationCode, now);
  account.lock = undefined;
}

function countAttempt(account: Account, isRight: boolean, now: number) {
  if (account.waitUntil && account.waitUntil > now) throw waitError(account.waitUntil - now);
  if (isRight) {
    account.failedAttempts = 0;
    return;
  }
  account.failedAttempts++;
  if (account.failedAttempts >= maxAttempts) {
    account.lock = 'locked';
    throw lockedError(account);
  }
  if (account.failedAttempts % attemptsUntilWait === 0) {
    account.waitUntil = now + waitSeconds * 1000;
    throw waitError(waitSeconds * 1000);
  }
  throw new ApiError(BadRequestError, 'That is not right. Please try again.');
}

const lockedError = ({ lock }: Account) =>
  lock === 'lockedForGood'
    ? new ApiError(AccountPermanentlyLockedError, 'This account is locked for good.')
    : new ApiError(AccountLockedError, 'This account is locked after too many attempts.', { maxAttempts });

const waitError = (ms: number) =>
  new ApiError(LoginTemporaryNotAllowedError, 'Too many attempts. Please wait.', {
    waitTime: Math.ceil(ms / 1000),
  });

const minLength = 6;
const maxConsecutiveCharacters = 3;

const passwordRules: { isBroken: (password: string) => boolean; message: string; data: object }[] = [
  {
    isBroken: (password) => password.length < minLength,
    message: `A password has at least ${minLength} characters.`,
    data: { reason: 'too-short', minLetters: minLength },
  },
  {
    isBroken: (password) => !/[a-z]/i.test(password),
    message: 'A password has at least one letter.',
    data: { reason: 'minimum-letters', minLetters: 1 },
  },
  {
    isBroken: (password) => !/\d/.test(password),
    message: 'A password has at least one digit.',
    data: { reason: 'minimum-digits', minDigits: 1 },
  },
  {
    isBroken: (password) => !/[!-/:-@[\]-`{-~]/.test(password),
    message: 'A password has at least one special character.',
    data: { reason: 'minimum-special-characters', minSpecialCharacters: 1 },
  },
  {
    isBroken: (password) => /(.)\1{3}/.test(password),
    message: `A password has no character more than ${maxConsecutiveCharacters} times in a row.`,
    data: { reason: 'too-many-consecutive-characters', maxConsecutiveCharacters },
  },
];

/** Throws when a new password breaks the rules. */
export function checkNewPassword(password: string) {
  const rule = passwordRules.find(({ isBroken }) => isBroken(password.trim()));
  if (rule) throw new ApiError(InvalidPasswordFormatError, rule.message, rule.data);
}

/** Sets a new password, which clears the effects of wrong or expired ones. */
export function setPassword(account: Account, password: string) {
  checkNewPassword(password);
  account.password = password;
  account.isPasswordExpired = false;
  account.failedAttempts = 0;
  account.waitUntil = undefined;
}
