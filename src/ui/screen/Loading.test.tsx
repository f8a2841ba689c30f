import { render } from '@test/render';
import { setReachable } from '@test/setReachable';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Animated, Modal } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { ScaledText } from '../base/ScaledText';
import { ChevronLeftIcon } from '../icons/commonIcons';
import { CustomModal } from '../modals/CustomModal';
import { BackButton } from './BackButton';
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

  rerender(<Loading isLoading />);
  expect(screen.getByLabelText('Loading')).toHaveProp('accessible', true);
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

const goHome = () => NavigationService.navigate(Routes.Home());

it.each([
  ['goes back on a screen without a header', {}, null, 'Search'],
  ["does what the header's button does", {}, <BackButton key="back" onPress={goHome} />, 'Home'],
  ['does nothing while something is saved', { mustFinish: true }, <BackButton key="back" />, 'Info'],
])("while loading, Android's back key %s", (_, props, header, expected) => {
  const { navigation } = render(
    <>
      {header}
      <Loading isLoading {...props} />
    </>,
    { route: 'Info', openedFrom: ['Home', 'Search'] },
  );
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  expect(navigation.getCurrentRoute()?.name).toBe(expected);
});

it('has a way back from the start, which it draws when loading takes long: an iPhone has no back key', () => {
  jest.useFakeTimers();
  const { navigation, rerender } = render(<Loading isLoading mustFinish />, { openedFrom: ['Search'] });
  expect(screen.queryByLabelText('Go back')).toBeNull();

  rerender(<Loading isLoading />);
  const button = screen.getByLabelText('Go back');
  const isDrawn = () => !!screen.UNSAFE_queryByProps({ Image: ChevronLeftIcon });
  expect(isDrawn()).toBe(false);
  act(() => jest.advanceTimersByTime(2000));
  expect(isDrawn()).toBe(true);
  fireEvent.press(button);
  expect(navigation.getCurrentRoute()?.name).toBe('Search');
});

it('goes at once when it has done its work: what it has covered takes the next tap', () => {
  jest.useFakeTimers();
  const move = jest.spyOn(Animated, 'timing');
  const { rerender } = render(<Loading isLoading />);
  act(() => jest.advanceTimersByTime(1000));
  rerender(<Loading isLoading={false} />);
  expect(screen.queryByLabelText('Loading')).toBeNull();
  // In tests, animations of any duration end after 16 ms.
  expect(move.mock.lastCall?.[1]).toMatchObject({ toValue: 0, duration: 0 });
  act(() => jest.advanceTimersByTime(20));
  expect(screen.UNSAFE_queryByType(Modal)).toBeNull();
});

it('makes way for another modal while there is no network', () => {
  jest.useFakeTimers();
  const setOnline = (isOnline: boolean) => {
    act(() => setReachable(isOnline));
    rerender(withNotice(!isOnline));
    act(() => jest.advanceTimersByTime(1000));
  };
  const withNotice = (isVisible: boolean) => (
    <>
      <Loading isLoading mustFinish message="Saving" />
      <CustomModal isVisible={isVisible}>
        <ScaledText>No Network</ScaledText>
      </CustomModal>
    </>
  );
  const { rerender } = render(withNotice(false));
  setOnline(false);
  expect(screen.getByText('No Network')).toBeVisible();
  setOnline(true);
  expect(screen.queryByText('No Network')).toBeNull();
  expect(screen.getByText('Saving')).toBeOnTheScreen();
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
