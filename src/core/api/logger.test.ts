import { of } from 'rxjs';
import { logger } from './logger';

it('gets all that was logged before it was there', () => {
  const target = { log: jest.fn(), flush: () => of(undefined), setUserInfo: () => of(undefined) };
  logger.info('early', { a: 1 });
  logger.setTarget(target);
  logger.warn('late');
  expect(target.log.mock.calls).toEqual([
    [{ logLevel: 'info', message: 'early', info: { a: 1 } }],
    [{ logLevel: 'warn', message: 'late' }],
  ]);
});
