import { fakeVehicle } from '@test/fakes';
import { startStore } from '@test/startStore';
import { from } from 'rxjs';
import { actions } from '@/core/store/garage';
import { GarageService } from '@/core/thunks/GarageService';
import { saveSpecLink } from './saveSpecLink';

it('reports the save before React renders the new link, or a cleared row would be reloaded', async () => {
  jest.spyOn(GarageService, 'updateSpecLink').mockReturnValue(from(Promise.resolve()));
  const store = startStore();
  store.dispatch(actions.getGarage.success({ vehicles: [fakeVehicle({ id: '1' })] }));
  const order: string[] = [];
  // React renders a changed store in the next microtask.
  store.subscribe(() => queueMicrotask(() => order.push('rendered')));
  saveSpecLink('1', 'https://specs.example.com').subscribe(() => order.push('reported'));
  await new Promise(setImmediate);
  expect(order).toEqual(['reported', 'rendered']);
});
