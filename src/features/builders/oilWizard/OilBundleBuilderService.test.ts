import { fakeVehicle } from '@test/fakes';
import { expectLogged } from '@test/log';
import { serveApi } from '@test/serveApi';
import { BehaviorSubject, first, firstValueFrom, lastValueFrom, of } from 'rxjs';
import { OilBundleBuilderService } from './OilBundleBuilderService';

const option = (id: string) => ({ id, key: id, value: id.toUpperCase() });

test('offers are requested by the ids of the options, and again when a list changes', async () => {
  const requests = serveApi({ 'GET /bundles/oil': { data: { oilBundleOffers: [] } } });
  const brands$ = new BehaviorSubject([option('osterby')]);
  const loadings: boolean[] = [];
  const offers$ = OilBundleBuilderService.loadOilBundles(brands$, of([]), of([option('5w30')]));

  await firstValueFrom(
    offers$.pipe(
      first(({ loading }) => {
        loadings.push(loading);
        if (loadings.length === 2) setTimeout(() => brands$.next([]));
        return loadings.length === 4;
      }),
    ),
  );

  expect(loadings).toEqual([true, false, true, false]);
  expect(requests.map(({ params }) => params)).toEqual([
    { brands: ['osterby'], types: [], viscosities: ['5w30'], withViscosities: true },
    { brands: [], types: [], viscosities: ['5w30'], withViscosities: true },
  ]);
});

test('oil filters are requested only for a vehicle', async () => {
  const requests = serveApi({ 'GET /bundles/oil/filters': { data: { fittedFilters: [] } } });
  const load = (vehicle?: ReturnType<typeof fakeVehicle>) =>
    lastValueFrom(OilBundleBuilderService.loadOilFilters(of(['standard']), of(vehicle)));

  expect(await load()).toEqual({ loading: false });
  expectLogged('warn', 'Expected a vehicle, but could not retrieve one.');
  expect(requests).toEqual([]);

  expect(await load(fakeVehicle())).toEqual({ loading: false, data: [] });
  expect(requests).toMatchObject([{ params: { filterIds: ['standard'], vehicle: fakeVehicle() } }]);
});
