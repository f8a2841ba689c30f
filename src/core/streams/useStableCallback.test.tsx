import { render } from '@testing-library/react-native';
import { memo, useLayoutEffect } from 'react';
import { useStableCallback } from './useStableCallback';

const callbacks = new Set<unknown>();
const results: string[] = [];

function Child({ greet }: { greet: (greeting: string) => string }) {
  useLayoutEffect(() => {
    callbacks.add(greet);
    results.push(greet('Hi'));
  });
  return null;
}

const Parent = memo(({ name }: { name: string }) => (
  <Child greet={useStableCallback((greeting: string) => `${greeting}, ${name}`)} />
));

it("keeps its identity and sees the latest props, inside memo and from a child's layout effect too", () => {
  render(<Parent name="Ann" />).rerender(<Parent name="Theo" />);
  expect(results).toEqual(['Hi, Ann', 'Hi, Theo']);
  expect(callbacks.size).toBe(1);
});
