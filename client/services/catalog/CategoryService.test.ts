import { firstValueFrom } from 'rxjs';
import { scriptedAuth } from '../scriptedAuth';
import { CategoryService } from './CategoryService';

const category = (groupId: string) => ({ categoryInfo: { groupId } });
const menu = [{ id: 'C1', groupId: '1', name: 'Batteries' }];

beforeEach(() => jest.useFakeTimers());

function start() {
  const auth = scriptedAuth({
    'GET /hamburgerMenuCategories': menu,
    'GET /categories/1': category('1'),
    'GET /categories': ({ params }: { params: { ids: string[] } }) => ({
      categories: params.ids.filter((id) => id !== 'gone').map(category),
    }),
  });
  return { auth, service: new CategoryService(auth) };
}

it('requests only the categories that it has not loaded yet', async () => {
  const { auth, service } = start();
  const readMany = (ids: string[]) => firstValueFrom(service.getCategoriesByGroupIds(ids));
  expect(await readMany([])).toEqual([]);
  await firstValueFrom(service.getCategoryByGroupId('1'));
  expect(await readMany(['3', '1', 'gone', '2'])).toEqual([category('3'), category('1'), category('2')]);
  expect(await firstValueFrom(service.getCategoryByGroupId('2'))).toEqual(category('2'));
  await readMany(['gone']);
  expect(auth.requests.map(({ url, params }) => [url, params])).toEqual([
    ['/categories/1', undefined],
    ['/categories', { ids: ['3', 'gone', '2'] }],
    ['/categories', { ids: ['gone'] }],
  ]);
});

it('keeps menu and categories for an hour or until the user logs out', async () => {
  const { auth, service } = start();
  const readBoth = async () => {
    expect(await firstValueFrom(service.getHamburgerMenuCategories())).toEqual(menu);
    await firstValueFrom(service.getCategoryByGroupId('1'));
    return auth.requests.length;
  };
  expect(await readBoth()).toBe(2);
  jest.advanceTimersByTime(59 * 60 * 1000);
  expect(await readBoth()).toBe(2);
  jest.advanceTimersByTime(2 * 60 * 1000);
  expect(await readBoth()).toBe(4);
  auth.events$.next('logout');
  expect(await readBoth()).toBe(6);
});
