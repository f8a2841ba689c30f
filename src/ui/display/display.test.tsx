import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { Platform, StyleSheet, View } from 'react-native';
import * as phone from '@/platform/device/phone';
import { AccessibilityService } from '../base/AccessibilityService';
import { scale } from '../base/scale';
import { StarRow } from '../icons/shopIcons';
import { AppWebView } from './AppWebView';
import { Breadcrumb } from './Breadcrumb';
import { Price } from './Price';
import { ProgressBar } from './ProgressBar';
import { Rating } from './Rating';
import { Stars } from './Stars';

it.each([
  ['ios', { price: 12.5, accessibilityLabel: 'Total' }, '$12.50', 'Total $12.50'],
  ['android', { price: 12.5, accessibilityLabel: 'Total' }, '$12.50', 'Total 12.50$'],
  ['ios', { price: -1.5 }, '-$1.50', '-$1.50'],
  ['ios', { price: 0 }, '$0.00', '$0.00'],
  ['ios', { price: 0, withZeroLabel: true }, 'Free', 'Free'],
  ['ios', { price: 12.5, digits: 0 }, '$13', '$12.50'],
] as const)('on %s the price %j is shown as %s and read as %s', (phoneOS, props, text, spoken) => {
  jest.replaceProperty(phone, 'phoneOS', phoneOS);
  render(<Price {...props} />);
  expect(screen.getByLabelText(spoken)).toHaveTextContent(text);
});

it('sets a rating when a star is pressed, and clears it on the current one', () => {
  const onPress = jest.fn();
  render(<Stars rating={3} onPress={onPress} />);
  screen.getByLabelText('3 stars');
  const stars = screen.getAllByRole('button');
  expect(stars.map(({ props }) => props.accessibilityValue.text)).toEqual([
    '',
    '',
    '3 stars selected',
    '',
    '',
  ]);
  expect(stars.map(({ props }) => props.accessibilityLabel)).toEqual([
    'Set 1 star and up rating',
    'Set 2 stars and up rating',
    'Set 0 stars and up rating',
    'Set 4 stars and up rating',
    'Set 5 stars rating',
  ]);
  for (const star of stars) fireEvent.press(star);
  expect(onPress.mock.calls.flat()).toEqual([1, 2, 0, 4, 5]);
});

it.each([
  ['android', [['4 stars'], ['0 stars']]],
  ['ios', []],
] as const)('tells the new rating itself only where the phone does not: %s', (os, messages) => {
  jest.replaceProperty(Platform, 'OS', os);
  const announce = jest.spyOn(AccessibilityService, 'announce').mockClear().mockReturnValue();
  render(<Stars rating={3} onPress={() => {}} />);
  fireEvent.press(screen.getByLabelText(/^Set 4/));
  fireEvent.press(screen.getByLabelText(/^Set 0/));
  expect(announce.mock.calls).toEqual(messages);
});

it.each([
  [0, 1, undefined],
  [3.5, 2, 3 * (10 + scale(3)) + 5],
  [5, 2, 5 * (10 + scale(3))],
])('draws a rating of %f with %i pictures, however many stars there are', (rating, pictures, width) => {
  render(<Stars rating={rating} starSize={10} />);
  const drawn = screen.UNSAFE_getAllByType(StarRow);
  expect(drawn).toHaveLength(pictures);
  expect(StyleSheet.flatten(drawn[1]?.parent?.props.style)?.width).toBe(width);
});

it.each([
  [{ reviewsCount: 0, withReviewsLabel: true }, 'No reviews', '0 reviews '],
  [{ reviewsCount: 1, withReviewsLabel: true }, '1 review', '1 review '],
  [{ reviewsCount: 2, inBrackets: true }, '(2)', '2 reviews '],
])('the rating %j is labelled %s', (props, text, spoken) => {
  render(<Rating {...props} />);
  expect(screen.getByLabelText(spoken)).toHaveTextContent(text);
});

it('is read with its count, and by itself only when it stands alone', () => {
  render(<Rating rating={4.5} reviewsCount={2} />);
  screen.getByLabelText('4.5 stars');
  expect(screen.queryByRole('img')).toBeNull();
  screen.rerender(<Stars rating={4.5} />);
  screen.getByRole('img', { name: '4.5 stars' });
});

it('never rounds progress up', () => {
  render(<ProgressBar steps={3} completedSteps={2} />);
  const widths = screen.UNSAFE_getAllByType(View).map(({ props }) => StyleSheet.flatten(props.style)?.width);
  expect(widths).toContain('66%');
});

it('leads back by its steps, unless it is disabled', () => {
  const onPress = jest.fn();
  const items = [
    { label: '2018', onPress },
    { accessibilityLabel: 'Toyota', onPress },
  ];
  render(<Breadcrumb items={items} />);
  fireEvent.press(screen.getByRole('button', { name: 'Toyota' }));
  expect(onPress).toHaveBeenCalledTimes(1);
  screen.rerender(<Breadcrumb items={items} disableBreadcrumb />);
  fireEvent.press(screen.getByRole('button', { name: '2018' }));
  expect(onPress).toHaveBeenCalledTimes(1);
});

it("doesn't tell a web page where the shopper is", () => {
  render(<AppWebView testID="page" source={{ uri: 'https://bank.example' }} />);
  expect(screen.getByTestId('page')).toHaveProp('geolocationEnabled', false);
});

it('loads a web page anew when its process has ended, but not without end', () => {
  const onRestart = jest.fn();
  render(<AppWebView testID="page" source={{ uri: 'https://bank.example' }} onRestart={onRestart} />);
  const views = new Set();
  for (let loads = 0; loads < 50; loads++) {
    const page = screen.getByTestId('page');
    views.add(page);
    fireEvent(page, 'renderProcessGone');
  }
  expect(onRestart).toHaveBeenCalledTimes(50);
  expect(views.size).toBe(11);
});
