import { firstValueFrom, map, timer } from 'rxjs';
import { BadCommunicationError } from '../../contract/errors/typedErrors';
import { scriptedAuth } from '../scriptedAuth';
import { ProductCardsService } from './ProductCardsService';

it('gathers the cards of all categories of a product', async () => {
  jest.useFakeTimers();
  const card = (id: string, from: string) => ({ id, from });
  const responses: Record<string, unknown> = {
    broken: new BadCommunicationError(),
    slow: timer(100).pipe(map(() => ({ productCards: [card('brakes', 'slow'), card('oil', 'slow')] }))),
    fast: { productCards: [card('oil', 'fast'), card('wipers', 'fast')] },
  };
  const auth = scriptedAuth({
    'GET /productCards': ({ params }: { params: { categoryPathMap: string } }) =>
      responses[params.categoryPathMap],
  });
  const service = new ProductCardsService(auth);
  const cards = firstValueFrom(service.getProductBuilders({ categoryPathMaps: ['broken', 'slow', 'fast'] }));
  expect(auth.requests).toHaveLength(3);
  await jest.advanceTimersByTimeAsync(100);
  expect(await cards).toEqual([card('brakes', 'slow'), card('oil', 'slow'), card('wipers', 'fast')]);

  expect(await firstValueFrom(service.getProductBuilders({ categoryPathMaps: [] }))).toEqual([]);
  expect(auth.requests).toHaveLength(3);
});
