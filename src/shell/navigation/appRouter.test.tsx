import type { Question } from '@client/contract/catalog/question';
import { useNavigation } from '@react-navigation/native';
import { render } from '@test/render';
import { act } from '@testing-library/react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';

const late = { goBack() {} };
function Form() {
  late.goBack = useNavigation().goBack;
  return null;
}

it("a screen's late goBack() closes that screen and no other, once", () => {
  const { navigation } = render(<Form />, { route: 'AddressForm', openedFrom: ['Home', 'AddressBook'] });
  act(() => navigation.navigate('Search'));
  for (const _ of ['first answer', 'second answer']) {
    act(() => late.goBack());
    const openScreens = navigation.getRootState()?.routes.map(({ name }) => name);
    expect(openScreens).toEqual(['Home', 'AddressBook', 'Search']);
  }
});

it('goes back to a screen that is already open, with its new params', () => {
  const { navigation } = render(<Form />, {
    route: 'Info',
    openedFrom: ['Home', Routes.VehicleDetails({ vehicleId: '1' }), 'Search'],
  });
  act(() => NavigationService.navigate(Routes.VehicleDetails({ vehicleId: '2' })));
  expect(navigation.getRootState()?.routes).toMatchObject([
    { name: 'Home' },
    { name: 'VehicleDetails', params: { vehicleId: '2' } },
  ]);
});

it.each([
  Routes.Search({ initialPhrase: 'oil' }),
  Routes.StoreLocator(),
  Routes.StoreDetails({ storeId: '1' }),
  Routes.WriteProductReview({ productId: '1', productName: 'Brake Pad' }),
  Routes.AskQuestion({ productId: '1' }),
  Routes.AddAnswer({ productId: '1', question: {} as Question }),
])('$name opens above an older one, and only once', (detour) => {
  const { navigation } = render(<Form />, { route: 'VehicleGarage', openedFrom: ['Home', detour] });
  for (const _ of ['first press', 'second press']) act(() => NavigationService.navigate(detour));
  const openScreens = navigation.getRootState()?.routes.map((route) => route.name);
  expect(openScreens).toEqual(['Home', detour.name, 'VehicleGarage', detour.name]);
});
