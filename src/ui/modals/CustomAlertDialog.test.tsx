import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { CustomAlertDialog } from './CustomAlertDialog';

it('accepts a yes only while its box is not ticked, and reports the tick before it is dismissed', () => {
  jest.useFakeTimers();
  const said: string[] = [];
  render(
    <CustomAlertDialog
      isVisible
      title="Make this your store?"
      withCheckbox
      checkboxLabel="Don't ask again"
      onDismiss={() => said.push('dismissed')}
      onAccept={() => said.push('accepted')}
      onCheckboxSelect={() => said.push('ticked')}
    />,
  );
  fireEvent.press(screen.getByText('YES!'));
  fireEvent.press(screen.getByText('Not Now'));
  expect(said).toEqual(['accepted', 'dismissed']);

  fireEvent.press(screen.getByRole('checkbox', { name: "Don't ask again" }));
  fireEvent.press(screen.getByText('YES!'));
  fireEvent.press(screen.getByText('Not Now'));
  expect(said).toEqual(['accepted', 'dismissed', 'ticked', 'dismissed']);
});
