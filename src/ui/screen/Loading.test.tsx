import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { ScaledText } from '../base/ScaledText';
import { emptyUnmountStyle, Loading } from './Loading';
import { SkeletonLoading } from './SkeletonLoading';

const Counter = () => {
  const [count, setCount] = useState(0);
  return <ScaledText onPress={() => setCount(count + 1)}>{`Pressed ${count}`}</ScaledText>;
};

it('covers the screen with a spinner and a message', () => {
  jest.useFakeTimers();
  const { rerender } = render(<Loading isLoading message="Signing up..." />);
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByText('Signing up...')).toBeVisible();

  rerender(<Loading isLoading={false} message="Signing up..." />);
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.queryByText('Signing up...')).toBeNull();
});

it.each([
  { props: {}, whileLoading: 'gone', afterwards: 'Pressed 0' },
  { props: { noUnmount: true }, whileLoading: 'hidden', afterwards: 'Pressed 1' },
  {
    props: { noUnmount: true, noUnmountStyle: emptyUnmountStyle },
    whileLoading: 'visible',
    afterwards: 'Pressed 1',
  },
])('has its children $whileLoading while loading with $props', ({ props, whileLoading, afterwards }) => {
  jest.useFakeTimers();
  const loading = (isLoading: boolean) => (
    <Loading isLoading={isLoading} {...props}>
      <Counter />
    </Loading>
  );
  const { rerender } = render(loading(false));
  fireEvent.press(screen.getByText('Pressed 0'));

  rerender(loading(true));
  const children = screen.queryByText('Pressed 1', { includeHiddenElements: true });
  if (whileLoading === 'gone') expect(children).toBeNull();
  if (whileLoading === 'hidden') expect(children).not.toBeVisible();
  if (whileLoading === 'visible') expect(children).toBeVisible();

  rerender(loading(false));
  expect(screen.getByText(afterwards)).toBeVisible();
});

it('keeps the first skeleton until there is something to show', () => {
  const skeleton = (isLoading: boolean, text: string) => (
    <SkeletonLoading isLoading={isLoading} skeleton={<ScaledText>{text}</ScaledText>}>
      <ScaledText>Products</ScaledText>
    </SkeletonLoading>
  );
  const { rerender } = render(skeleton(true, 'First'));
  rerender(skeleton(true, 'Second'));
  expect(screen.getByText('First')).toBeVisible();
  rerender(skeleton(false, 'Second'));
  expect(screen.getByText('Products')).toBeVisible();
});
