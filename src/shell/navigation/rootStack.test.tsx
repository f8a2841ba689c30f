import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Button, View } from 'react-native';
import { ScreenStackItem } from 'react-native-screens';
import { trackOpenedScreens } from '@/core/navigation/openedScreens';
import { ScaledText } from '@/ui/base/ScaledText';
import { useFormAutoFocus } from '@/ui/forms/useFormAutoFocus';
import { ActiveModalProvider } from '@/ui/modals/ActiveModalProvider';
import { CustomModal } from '@/ui/modals/CustomModal';
import { BackButton } from '@/ui/screen/BackButton';
import { ignoresStrayTaps } from '@/ui/screen/ignoresStrayTaps';
import { createRootStack, rootStackProps } from './rootStack';

type Props = NativeStackScreenProps<ParamListBase>;

const Stack = createRootStack();
const cancel = jest.fn();
const Overview = ({ navigation }: Props) => (
  <>
    <Button title="Edit" onPress={() => navigation.navigate('Step')} />
    <Button title="Cancel" onPress={cancel} />
  </>
);
const Step = ({ navigation }: Props) => (
  <>
    <BackButton />
    <Button title="Done" onPress={() => navigation.goBack()} />
    <Button title="Next" onPress={() => navigation.push('Step')} />
  </>
);

let now = 0;

/** What a phone does with a tap in the middle of the screen, `delay` milliseconds after the last. */
function tap(title: string, delay: number) {
  now += delay;
  const button = screen.queryByText(title) ?? screen.getByLabelText(title);
  const nativeEvent = { pageX: 195, pageY: 420, timestamp: now };
  if (!fireEvent(button, 'startShouldSetResponderCapture', { nativeEvent })) fireEvent.press(button);
}

const App = () => (
  <View {...ignoresStrayTaps}>
    <NavigationContainer>
      <Stack.Navigator {...rootStackProps} screenListeners={trackOpenedScreens}>
        <Stack.Screen name="Overview" component={Overview} />
        <Stack.Screen name="Step" component={Step} />
      </Stack.Navigator>
    </NavigationContainer>
  </View>
);

it('ignores the second tap of a double tap, on a new screen and on one that is uncovered', () => {
  render(<App />);
  tap('Edit', 1000);
  tap('Done', 200);
  expect(screen.getByText('Done')).toBeVisible();

  tap('Done', 200);
  tap('Cancel', 200);
  expect(cancel).not.toHaveBeenCalled();

  tap('Cancel', 200);
  expect(cancel).toHaveBeenCalledTimes(1);
});

it('goes back a screen with each tap on the back arrow, at any pace', () => {
  render(<App />);
  tap('Edit', 1000);
  tap('Next', 1000);
  tap('Next', 1000);
  tap('Go back', 1000);
  tap('Go back', 100);
  tap('Go back', 100);
  expect(screen.getByText('Edit')).toBeVisible();
});

it('lets a swipe back begin only at the edge', () => {
  render(
    <NavigationContainer>
      <Stack.Navigator {...rootStackProps}>
        <Stack.Screen name="Overview" component={Overview} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(screen.UNSAFE_getByType(ScreenStackItem).props.fullScreenSwipeEnabled).toBe(false);
});

/** Opens a tray and moves the focus to a field in it. */
function Form() {
  const [isOpen, setIsOpen] = useState(false);
  const { focusField, getAutoFocusProps } = useFormAutoFocus();
  const open = () => {
    setIsOpen(true);
    focusField('name');
  };
  return (
    <>
      <Button title="Open" onPress={open} />
      <CustomModal isVisible={isOpen}>
        <ScaledText>{getAutoFocusProps('name').focused ? 'has the focus' : 'has no focus'}</ScaledText>
      </CustomModal>
    </>
  );
}

it('stays in use after a swipe back that stops halfway', () => {
  render(
    <ActiveModalProvider>
      <NavigationContainer>
        <Stack.Navigator {...rootStackProps} screenListeners={trackOpenedScreens}>
          <Stack.Screen name="Form" component={Form} />
        </Stack.Navigator>
      </NavigationContainer>
    </ActiveModalProvider>,
  );
  for (const event of ['appear', 'willDisappear', 'gestureCancel']) {
    fireEvent(screen.UNSAFE_getByType(ScreenStackItem), event);
  }
  fireEvent.press(screen.getByText('Open'));
  expect(screen.getByText('has the focus')).toBeVisible();
});
