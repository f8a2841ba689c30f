import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Button } from 'react-native';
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
const Step = ({ navigation }: Props) => <Button title="Done" onPress={() => navigation.goBack()} />;

const tap = (title: string) => fireEvent.press(screen.getByText(title));
const pause = () => act(() => jest.advanceTimersByTimeAsync(200));

it('swallows the second tap of a double tap, on a new screen and on one that is uncovered', async () => {
  jest.useFakeTimers();
  render(
    <NavigationContainer>
      <Stack.Navigator {...rootStackProps}>
        <Stack.Screen name="Overview" component={Overview} />
        <Stack.Screen name="Step" component={Step} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await pause();

  tap('Edit');
  tap('Done');
  await pause();
  expect(screen.getByText('Done')).toBeVisible();

  tap('Done');
  tap('Cancel');
  expect(cancel).not.toHaveBeenCalled();

  await pause();
  tap('Cancel');
  expect(cancel).toHaveBeenCalledTimes(1);
});
