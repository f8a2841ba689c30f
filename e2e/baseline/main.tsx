import 'expo'; // first: other libraries need what it sets up
import { NavigationContainer } from '@react-navigation/native';
import { configureStore, createSlice } from '@reduxjs/toolkit';
import { registerRootComponent } from 'expo';
import { Text, View } from 'react-native';
import { Provider, useSelector } from 'react-redux';
import { createRootStack, rootStackProps } from '../../src/shell/navigation/rootStack.web';

const Stack = createRootStack<{ Home: undefined }>();
const { reducer } = createSlice({ name: 'greeting', initialState: 'Hello', reducers: {} });
const store = configureStore({ reducer });

const Home = () => (
  <View testID="home">
    <Text>{useSelector((greeting: string) => greeting)}</Text>
  </View>
);

/** The start-up baseline: a one-screen app with the same navigation and store libraries. */
const App = () => (
  <Provider store={store}>
    <NavigationContainer>
      <Stack.Navigator {...rootStackProps}>
        <Stack.Screen name="Home" component={Home} />
      </Stack.Navigator>
    </NavigationContainer>
  </Provider>
);

registerRootComponent(App);
