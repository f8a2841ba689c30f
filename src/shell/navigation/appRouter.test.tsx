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

it.each(['StoreLocator', 'StoreDetails'] as const)('%s opens above an older one, and only once', (name) => {
  const store = Routes[name]({ storeId: '1' });
  const { navigation } = render(<Form />, { route: 'VehicleGarage', openedFrom: ['Home', store] });
  for (const _ of ['first press', 'second press']) act(() => NavigationService.navigate(store));
  const openScreens = navigation.getRootState()?.routes.map((route) => route.name);
  expect(openScreens).toEqual(['Home', name, 'VehicleGarage', name]);
});
