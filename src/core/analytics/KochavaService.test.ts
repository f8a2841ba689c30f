import { expectLogged, loggedMessages } from '@test/log';
import { type PermissionStatus, permissions } from '@/platform/device/permissions';
import { kochava } from '@/platform/vendors/kochava';
import { recordedCalls } from '@/platform/vendors/recordCalls';
import { PermissionService } from '../device/PermissionService';
import { KochavaService } from './KochavaService';

/** Returns and clears the calls made to the tracker. */
const takeCalls = () => recordedCalls.splice(0).map(({ call, values }) => [call, ...values]);

const answer = (status: PermissionStatus) => {
  jest.spyOn(permissions, 'check').mockResolvedValue(status);
  return PermissionService.check('tracking');
};

beforeEach(async () => {
  await answer('granted');
  KochavaService.configureOrShutdown(false, '');
  takeCalls();
});

it('starts once, links each user once, and forgets all when it is switched off', () => {
  KochavaService.sendEvent('Early', {});
  expect([takeCalls(), loggedMessages('info')]).toEqual([[], []]);

  const start = [['registerIosAppGuid', 'sandbox'], ['start']];
  KochavaService.configureOrShutdown(true, '1', 'a@b.c');
  KochavaService.configureOrShutdown(true, '1', 'a@b.c');
  expect(takeCalls()).toEqual([...start, ['registerIdentityLink', '1', 'a@b.c']]);
  KochavaService.configureOrShutdown(true, '2');
  expect(takeCalls()).toEqual([['registerIdentityLink', '2', '']]);

  KochavaService.configureOrShutdown(false, '2');
  KochavaService.sendEvent('Late', {});
  expect(takeCalls()).toEqual([['shutdown', true]]);
  KochavaService.configureOrShutdown(true, '2');
  expect(takeCalls()).toEqual([...start, ['registerIdentityLink', '2', '']]);

  KochavaService.configure();
  expect(takeCalls()).toEqual([]);
  expectLogged(
    'info',
    'A call to KochavaService#configure is skipped because Kochava SDK is already configured ',
  );
});

it('runs on iOS only while the user agrees to be tracked', async () => {
  await answer('denied');
  KochavaService.configureOrShutdown(true, '1', 'a@b.c');
  expect(takeCalls()).toEqual([]);
  await answer('granted');
  expect(takeCalls()).toEqual([
    ['registerIosAppGuid', 'sandbox'],
    ['start'],
    ['registerIdentityLink', '1', 'a@b.c'],
  ]);
  await answer('blocked');
  expect(takeCalls()).toEqual([['shutdown', true]]);
});

it('logs what goes wrong, and tries again with the next call', () => {
  const failure = new Error('Broken');
  const fail = () => {
    throw failure;
  };
  jest.spyOn(kochava, 'start').mockImplementationOnce(fail);
  KochavaService.configureOrShutdown(true, '1');
  jest.spyOn(kochava, 'registerIdentityLink').mockImplementationOnce(fail);
  KochavaService.configureOrShutdown(true, '1');
  takeCalls();
  KochavaService.configureOrShutdown(true, '1');
  expect(takeCalls()).toEqual([['registerIdentityLink', '1', '']]);
  jest.spyOn(kochava, 'sendEventWithDictionary').mockImplementationOnce(fail);
  KochavaService.sendEvent('Purchase', {});
  jest.spyOn(kochava, 'shutdown').mockImplementationOnce(fail);
  KochavaService.configureOrShutdown(false, '1');
  const messages = [
    'Failed to configure Kochava SDK ',
    'Unable to change Kochava User Link',
    'Unable to send Purchase event to Kochava',
    'Failed to shut down Kochava SDK',
  ];
  expect(loggedMessages('error')).toEqual(messages);
  for (const message of messages) expectLogged('error', message, { error: failure });
});
