import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { FontSizeContext } from '../base/useFontSizeScaleFactor';
import { TextButton } from '../controls/TextButton';
import { CustomCollapsible } from './CustomCollapsible';

function Counter() {
  const [count, setCount] = useState(0);
  return <TextButton onPress={() => setCount(count + 1)}>Count {count}</TextButton>;
}

const toggle = () => {
  fireEvent.press(screen.getByRole('button', { name: 'Brand' }));
  act(() => jest.advanceTimersByTime(400));
};

it.each([
  [false, 'Count 1'],
  [true, 'Count 0'],
])('closes and opens again (its content removed meanwhile: %s)', (unmountChildrenWhenCollapsed, text) => {
  jest.useFakeTimers();
  const onCollapsedChange = jest.fn();
  render(
    <CustomCollapsible
      title="Brand"
      onCollapsedChange={onCollapsedChange}
      unmountChildrenWhenCollapsed={unmountChildrenWhenCollapsed}
    >
      <Counter />
    </CustomCollapsible>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Count 0' }));
  toggle();
  expect(screen.queryByRole('button', { name: /Count/ })).toBeNull();
  screen.getByRole('button', { name: 'Brand', expanded: false });
  toggle();
  screen.getByRole('button', { name: text });
  expect(onCollapsedChange.mock.calls).toEqual([[true], [false]]);
});

it('gives enlarged text a second line for what is chosen', () => {
  render(
    <FontSizeContext value={1.5}>
      <CustomCollapsible title="Brand" description="Dovrell, Haldrix, Tarnwick" />
    </FontSizeContext>,
  );
  expect(screen.getByText(/^Dovrell/)).toHaveProp('numberOfLines', 2);
});
