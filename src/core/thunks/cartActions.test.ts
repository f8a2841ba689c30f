import { getIsCartLoading } from '../store/cart';
import { getPartialOrderItems } from './cartActions';
import { startApp } from './thunkFixture';

it('no longer counts as loading when nobody waits for the lines', async () => {
  const app = await startApp();
  const subscription = app.dispatch(getPartialOrderItems()).subscribe();
  expect(getIsCartLoading(app.getState())).toBe(true);
  subscription.unsubscribe();
  expect(getIsCartLoading(app.getState())).toBe(false);
});
