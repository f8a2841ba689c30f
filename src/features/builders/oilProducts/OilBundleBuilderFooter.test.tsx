import { render } from '@test/render';
import { screen } from '@testing-library/react-native';
import { OilBundleBuilderFooter } from './OilBundleBuilderFooter';

test.each([
  [{}, 1],
  [{ shouldDisplayButton: false }, 0],
  [{ buttonLabel: '' }, 0],
  [{ onButtonPress: undefined }, 0],
])('the button needs to be asked for, a label and a handler (%#)', (props, buttons) => {
  render(
    <OilBundleBuilderFooter
      orderTotal={0}
      orderTotalLabel="Bundle Total"
      shouldDisplayButton
      buttonLabel="Continue"
      onButtonPress={jest.fn()}
      {...props}
    />,
  );
  expect(screen.getByText('$0.00')).toBeOnTheScreen();
  expect(screen.queryAllByRole('button')).toHaveLength(buttons);
});
