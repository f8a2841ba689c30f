import { useNavigation } from '@react-navigation/native';
import { render } from '@test/render';
import { act } from '@testing-library/react-native';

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
