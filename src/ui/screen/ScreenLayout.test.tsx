import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { KeyboardAvoidingView, type ScrollView } from 'react-native';
import { ScaledText } from '../base/ScaledText';
import { CustomHeader } from './CustomHeader';
import { ScreenLayout } from './ScreenLayout';

const Order = ({ date }: { date?: string }) => <ScaledText>{(date as string).slice(0, 4)}</ScaledText>;

it('frames a screen whose body callers can scroll', () => {
  const body = createRef<ScrollView>();
  render(
    <ScreenLayout
      ref={body}
      withScrollView
      header={<CustomHeader title="Order History" />}
      footer={<ScaledText>footer</ScaledText>}
      popup={<ScaledText>popup</ScaledText>}
    >
      <ScaledText>body</ScaledText>
    </ScreenLayout>,
  );
  expect(screen.getAllByText(/./).map((text) => text.props.children)).toEqual([
    'Order History',
    'body',
    'footer',
    'popup',
  ]);
  expect(body.current).toHaveProperty('scrollTo');
});

it('keeps the way back while an incomplete record makes its body throw', () => {
  jest.spyOn(console, 'error').mockReturnValue();
  const orders = (date?: string) => (
    <ScreenLayout header={<CustomHeader title="Order History" />}>
      <Order date={date} />
    </ScreenLayout>
  );
  const { rerender } = render(orders());
  expect(screen.getByLabelText('Go back')).toBeVisible();
  expect(screen.getByText('Oops, something went wrong!')).toBeVisible();
  expectLogged('error', 'Error rendering a section', { info: { section: 'Screen' } });
  rerender(orders('2026-06-07'));
  expect(screen.getByText('2026')).toBeVisible();
});

it('keeps an empty title from screen readers', () => {
  const { rerender } = render(<CustomHeader />);
  expect(screen.queryByRole('header')).toBeNull();
  rerender(<CustomHeader title="Gift Cards" />);
  expect(screen.getByRole('header', { name: 'Gift Cards' })).toBeVisible();
});

it("allows for the phone's real top inset when it lifts the footer above the keyboard", () => {
  render(<ScreenLayout />);
  expect(screen.UNSAFE_getByType(KeyboardAvoidingView).props.keyboardVerticalOffset).toBe(47);
});
