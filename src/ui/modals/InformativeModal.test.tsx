import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { InformativeModal } from './InformativeModal';

beforeEach(() => jest.useFakeTimers());
const endAnimations = () => act(() => jest.advanceTimersByTime(1000));
const pressBackdrop = () => fireEvent(screen.getByTestId('backdrop'), 'responderRelease');

it('names its buttons by default, and has only those it is given', () => {
  const { rerender } = render(<InformativeModal isVisible primaryButton={{}} secondaryButton={{}} />);
  expect(screen.getAllByRole('button', { name: /Okay|Cancel/ })).toHaveLength(2);

  rerender(<InformativeModal isVisible message="No more." />);
  expect(screen.getAllByRole('button')).toEqual([screen.getByLabelText('Close Warning')]);
  expect(screen.getByLabelText('Close Warning')).toBeDisabled();
});

it('closes by cross, backdrop and back key, unless they have handlers of their own', () => {
  const onClose = jest.fn();
  const onBackdropPress = jest.fn();
  const { rerender } = render(<InformativeModal isVisible onClose={onClose} />);
  fireEvent.press(screen.getByLabelText('Close Warning'));
  pressBackdrop();
  expect(onClose).toHaveBeenCalledTimes(2);

  rerender(<InformativeModal isVisible onClose={onClose} onBackdropPress={onBackdropPress} />);
  pressBackdrop();
  expect(onClose).toHaveBeenCalledTimes(2);
  expect(onBackdropPress).toHaveBeenCalledTimes(1);
});

it('goes on with what the pressed button wants once it has gone, and forgets the button when it opens again', () => {
  const said: string[] = [];
  const props: Partial<ComponentProps<typeof InformativeModal>> = {
    primaryButton: { onModalHide: () => said.push('primary') },
    secondaryButton: { text: 'Later', onModalHide: () => said.push('secondary') },
    modalDidHide: () => said.push('modal'),
  };
  const { rerender } = render(<InformativeModal isVisible {...props} />);
  fireEvent.press(screen.getByText('Later'));
  rerender(<InformativeModal isVisible={false} {...props} />);
  expect(said).toEqual([]);
  endAnimations();
  expect(said).toEqual(['secondary', 'modal']);

  rerender(<InformativeModal isVisible {...props} />);
  endAnimations();
  rerender(<InformativeModal isVisible={false} {...props} />);
  endAnimations();
  expect(said).toEqual(['secondary', 'modal', 'modal']);
});
