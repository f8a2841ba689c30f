/*
 * Takes one guest's saved list through adding, saving again, overfilling and removing. The steps
 * share that list, so each expectation depends on the requests before it.
 */
import { SavedForLaterResponseSchema } from '@client/contract/commerce/savedForLater';
import { products } from '../seed/products';
import { testApi } from './testApi';

const { send, logInGuest } = testApi();
/**
 * One more than the limit of 50, so saving them all must fail.
 */
const ids = products()
  .slice(0, 51)
  .map(({ id }) => id);

test('50 products can be saved, the newest first, each once', async () => {
  const token = await logInGuest();
  const save = (...productIds: string[]) =>
    send(
      'POST /user/savedProducts',
      { items: productIds.map((productId) => ({ productId, quantity: 1 })) },
      token,
    );
  const saved = async () => {
    const { items } = SavedForLaterResponseSchema.parse(
      await send('GET /user/savedProducts', undefined, token),
    );
    return items.map(({ productId }) => productId);
  };
  const [first = '', second = '', third = ''] = ids;

  const [entry] = (await save(first)) as [{ savedForLaterItemId: string }];
  await save(second, third);
  expect(await save(first)).toEqual([entry]);
  expect(await saved()).toEqual([first, second, third]);

  // The three products already saved are among the 51, so the merged list would have 51 entries.
  // Neither refusal changes the list, as the later reads show.
  expect(await save(...ids)).toMatchObject({ name: 'TooManySavedForLaterItemsError' });
  expect(await save('1')).toMatchObject({ name: 'MissingProductError' });
  const remove = () => send(`DELETE /user/savedProducts/${entry.savedForLaterItemId}`, undefined, token);
  expect(await remove()).toEqual(entry);
  expect(await saved()).toEqual([second, third]);
  expect(await remove()).toMatchObject({ name: 'NotFoundError' });
});
