import { render } from '@test/render';
import { act } from '@testing-library/react-native';
import { Subject } from 'rxjs';
import { useRelatedModels } from './useRelatedModels';

type Relation = Parameters<typeof useRelatedModels<string, string>>[0];

const hook = {} as ReturnType<typeof useRelatedModels<string, string>>;
function Screen(props: Omit<Relation, 'itemKeyFn' | 'modelKeyFn'>) {
  Object.assign(
    hook,
    useRelatedModels({ ...props, itemKeyFn: String, modelKeyFn: (model) => model.toLowerCase() }),
  );
  return null;
}

function show(items: string[], retryOnScreenFocus = false) {
  const loads: { items: string[]; response$: Subject<string[]> }[] = [];
  const requestFn = (asked: string[]) => {
    const response$ = new Subject<string[]>();
    loads.push({ items: asked, response$ });
    return response$;
  };
  const screenOf = (listed: string[]) => (
    <Screen items={listed} requestFn={requestFn} retryOnScreenFocus={retryOnScreenFocus} />
  );
  const { rerender, navigation } = render(screenOf(items));
  return { loads, navigation, list: (next: string[]) => rerender(screenOf(next)) };
}

test('a new list cancels the running load and asks for its items again; an unanswered item is not repeated', () => {
  const { loads, list } = show(['a']);
  list(['a', 'b']);
  expect(loads[0]?.response$.observed).toBe(false);
  act(() => loads[1]?.response$.next(['A']));
  list(['a', 'b', 'c']);
  expect(loads.map(({ items }) => items)).toEqual([['a'], ['a', 'b'], ['c']]);
});

test.each([true, false])('a failure concerns only items without a model (retry on focus: %s)', (retry) => {
  const { loads, list, navigation } = show(['a'], retry);
  act(() => loads[0]?.response$.next(['A']));
  list(['a', 'b']);
  const error = new Error('Down');
  act(() => loads[1]?.response$.error(error));
  expect(hook.getRelated('a')).toEqual({ id: 'a', loading: false, item: 'A' });
  expect(hook.getRelated('b')).toEqual({ id: 'b', loading: false, error });

  act(() => navigation.navigate('VehicleGarage'));
  act(() => navigation.goBack());
  expect(loads[2]?.items).toEqual(retry ? ['b'] : undefined);
  expect(hook).toMatchObject(retry ? { loading: true, error: undefined } : { loading: false, error });
});
