import { render } from '@test/render';
import { act, fireEvent, render as renderAlone, screen } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { KeyboardAvoidingView, Modal, View } from 'react-native';
import { AccessibilityService } from '../base/AccessibilityService';
import { ScaledText } from '../base/ScaledText';
import { LoadingScreen } from '../screen/LoadingScreen';
import { CustomModal } from './CustomModal';
import { FullScreenModal } from './FullScreenModal';
import { SafeAreaLayout } from './SafeAreaLayout';

beforeEach(() => jest.useFakeTimers());
const endAnimations = () => act(() => jest.advanceTimersByTime(1000));

const shown = () => screen.queryAllByText(/./).map((text) => text.props.children);

type Wanted = { first?: boolean; second?: boolean; inner?: boolean };
const hidden = jest.fn();

const Modals = ({ first = false, second = false, inner = false }: Wanted) => (
  <>
    <CustomModal isVisible={first} onModalHide={() => hidden('first')}>
      <ScaledText>first</ScaledText>
      <CustomModal isVisible={inner}>
        <ScaledText>inner</ScaledText>
      </CustomModal>
    </CustomModal>
    <CustomModal isVisible={second} onModalHide={() => hidden('second')}>
      <ScaledText>second</ScaledText>
    </CustomModal>
  </>
);

beforeEach(() => hidden.mockClear());

it('shows one modal after the other, each when the exit of the one before has ended', () => {
  const { rerender } = render(<Modals first second />);
  endAnimations();
  expect(shown()).toEqual(['first']);

  rerender(<Modals second />);
  expect(shown()).toEqual(['first']);
  expect(hidden).not.toHaveBeenCalled();

  endAnimations();
  expect(shown()).toEqual(['second']);
  expect(hidden.mock.calls).toEqual([['first']]);
});

it('forgets a modal that is withdrawn while it waits', () => {
  const { rerender } = render(<Modals first second />);
  rerender(<Modals first />);
  rerender(<Modals />);
  endAnimations();
  expect(shown()).toEqual([]);
  expect(hidden.mock.calls).toEqual([['first']]);
});

const Hasty = () => {
  const [isVisible, setIsVisible] = useState(true);
  useEffect(() => setIsVisible(false), []);
  return <CustomModal isVisible={isVisible} />;
};

it('is not held up by a modal that was hidden before it rendered', () => {
  render(
    <>
      <Hasty />
      <Modals second />
    </>,
  );
  endAnimations();
  expect(shown()).toEqual(['second']);
});

it('shows again when it is wanted again during its exit', () => {
  const { rerender } = render(<Modals first second />);
  endAnimations();
  rerender(<Modals second />);
  rerender(<Modals first second />);
  endAnimations();
  expect(shown()).toEqual(['first']);
  expect(hidden).not.toHaveBeenCalled();
});

it('shows a modal from the content of another at once', () => {
  render(<Modals first second inner />);
  endAnimations();
  expect(shown()).toEqual(['first', 'inner']);
});

it('leaves its place when it is taken away', () => {
  const { rerender } = render(
    <>
      <CustomModal key="gone" isVisible />
      <Modals key="modals" second />
    </>,
  );
  rerender(<Modals key="modals" second />);
  expect(shown()).toEqual([]);
  endAnimations();
  expect(shown()).toEqual(['second']);
});

it('reports presses on the backdrop and the back key, until it is asked to hide', () => {
  const onBackdropPress = jest.fn();
  const onBackButtonPress = jest.fn();
  const modal = (isVisible: boolean) => (
    <CustomModal
      isVisible={isVisible}
      onBackdropPress={onBackdropPress}
      onBackButtonPress={onBackButtonPress}
    />
  );
  const pressBoth = () => {
    fireEvent(screen.getByTestId('backdrop'), 'responderRelease');
    fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  };
  const { rerender } = render(modal(true));
  pressBoth();
  rerender(modal(false));
  pressBoth();
  expect(onBackdropPress).toHaveBeenCalledTimes(1);
  expect(onBackButtonPress).toHaveBeenCalledTimes(1);
});

it('says its name once it has entered, since a phone reads none from a modal', () => {
  const announce = jest.spyOn(AccessibilityService, 'announce').mockReturnValue();
  const { rerender } = render(<CustomModal isVisible accessibilityLabel="Example receipt" />);
  expect(announce).not.toHaveBeenCalled();
  endAnimations();
  rerender(<CustomModal isVisible={false} accessibilityLabel="Example receipt" />);
  endAnimations();
  rerender(<CustomModal isVisible accessibilityLabel="Offer Codes" startsWithName />);
  endAnimations();
  expect(announce.mock.calls).toEqual([['Example receipt']]);
});

it('never shows without a provider', () => {
  renderAlone(<CustomModal isVisible />);
  expect(screen.queryByTestId('backdrop')).toBeNull();
});

describe('while an iPhone is still dismissing a modal', () => {
  const leaveFirst = () => {
    const reports = jest.spyOn(Modal.prototype, 'componentDidUpdate').mockImplementation(() => {});
    render(<Modals first second />);
    endAnimations();
    screen.rerender(<Modals second />);
    act(() => jest.advanceTimersByTime(50));
    reports.mockRestore();
  };

  it.each([
    ['iOS reports the dismissal', () => fireEvent(screen.UNSAFE_getByType(Modal), 'dismiss')],
    ['it is clear that no report will come', endAnimations],
  ])('the next one waits until %s', (_, finish) => {
    leaveFirst();
    expect(screen.UNSAFE_getByType(Modal).props.visible).toBe(false);
    expect(shown()).toEqual([]);
    expect(hidden).not.toHaveBeenCalled();
    finish();
    endAnimations();
    expect(shown()).toEqual(['second']);
    expect(hidden.mock.calls).toEqual([['first']]);
  });

  it('one that held another waits until that has gone, which iOS would dismiss in its place', () => {
    render(<Modals first inner />);
    endAnimations();
    screen.rerender(<Modals inner />);
    act(() => jest.advanceTimersByTime(250));
    expect(shown()).toEqual([]);
    expect(screen.UNSAFE_getByType(Modal).props.visible).toBe(true);
    endAnimations();
    expect(screen.UNSAFE_queryByType(Modal)).toBeNull();
    expect(hidden.mock.calls).toEqual([['first']]);
  });

  it('that modal shows afterwards if it is wanted again', () => {
    leaveFirst();
    screen.rerender(<Modals first />);
    expect(shown()).toEqual([]);
    endAnimations();
    expect(shown()).toEqual(['first']);
  });
});

it("keeps a full-screen modal clear of the phone's controls, and of the keyboard only once", () => {
  render(
    <FullScreenModal isVisible>
      <ScaledText>Card</ScaledText>
    </FullScreenModal>,
  );
  const [content] = screen.UNSAFE_getByType(SafeAreaLayout).findAllByType(View);
  expect(content?.props.style).toContainEqual(expect.objectContaining({ paddingTop: 47, paddingBottom: 34 }));
  const [keyboardSpace, ...others] = screen.UNSAFE_getAllByType(KeyboardAvoidingView);
  expect(keyboardSpace?.props.keyboardVerticalOffset).toBe(-34);
  expect(others).toHaveLength(0);
});

describe('on a covered screen', () => {
  const overlays = (wanted: { dialog?: boolean; spinner?: boolean }) => (
    <>
      <CustomModal isVisible={wanted.dialog ?? false}>
        <ScaledText>dialog</ScaledText>
        <CustomModal isVisible>
          <ScaledText>inner</ScaledText>
        </CustomModal>
      </CustomModal>
      <LoadingScreen isLoading={wanted.spinner ?? false} message="spinner" />
    </>
  );

  // The test's stack hides a covered screen with its modals, which have windows of their own on a phone.
  const presented = () =>
    screen.queryAllByText(/./, { includeHiddenElements: true }).map((text) => text.props.children);

  it.each([
    ['a dialog', { dialog: true }, ['dialog', 'inner']],
    ['a spinner', { spinner: true }, ['spinner']],
  ])('%s waits until the screen is back in front', (_, wanted, texts) => {
    const { navigation, rerender } = render(overlays({}), {
      openedFrom: ['Search'],
    });
    act(() => navigation.navigate('Info'));
    rerender(overlays(wanted));
    endAnimations();
    expect(presented()).toEqual([]);

    act(() => navigation.goBack());
    endAnimations();
    expect(presented()).toEqual(texts);
  });

  it('a dialog that shows already stays, with those inside it; a spinner goes', () => {
    const { navigation, rerender } = render(overlays({ dialog: true }));
    endAnimations();
    act(() => navigation.navigate('Info'));
    endAnimations();
    expect(presented()).toEqual(['dialog', 'inner']);

    rerender(overlays({}));
    endAnimations();
    act(() => navigation.goBack());
    rerender(overlays({ spinner: true }));
    endAnimations();
    expect(presented()).toEqual(['spinner']);
    act(() => navigation.navigate('Info'));
    endAnimations();
    expect(presented()).toEqual([]);
  });
});
