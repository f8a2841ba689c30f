import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { OrderLookup } from './OrderLookup';

test('an order is looked up without the blanks that keyboards and copied texts add', async () => {
  const { navigation } = render(<OrderLookup />, { route: 'OrderLookup' });
  const typed = { 'Order Number': ' 1234567890 ', 'Email Address': 'ann@example.com ', 'Last Name': 'Lee ' };
  for (const [label, text] of Object.entries(typed))
    fireEvent.changeText(await screen.findByPlaceholderText(`Enter your ${label}`), text);
  fireEvent.press(screen.getByText('Find My Order'));
  expect(navigation.getCurrentRoute()).toMatchObject({
    name: 'OrderDetails',
    params: { lookupParams: { orderId: '1234567890', email: 'ann@example.com', lastName: 'Lee' } },
  });
});
