import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { Routes } from '@/core/navigation/Routes';
import { PasswordResetContainer } from './PasswordResetContainer';

it('leads by "Cancel" back to the screen that a link or a notice has covered', () => {
  const { navigation } = render(<PasswordResetContainer>{null}</PasswordResetContainer>, {
    route: 'PasswordReset',
    openedFrom: ['Home', Routes.StoreDetails({ storeId: '1' })],
  });
  fireEvent.press(screen.getByRole('button', { name: 'Cancel Button' }));
  const openScreens = navigation.getRootState()?.routes.map(({ name, params }) => [name, params]);
  expect(openScreens).toEqual([
    ['Home', undefined],
    ['StoreDetails', { storeId: '1' }],
  ]);
});
