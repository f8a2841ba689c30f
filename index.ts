import 'expo'; // first: other libraries need what it sets up
import './src/shell/start/main';
