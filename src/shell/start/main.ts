import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { App } from './App';

registerRootComponent(App); // under the name that the generated native projects expect
AppRegistry.registerComponent('ORVMobile', () => App);
