// The start of a development build. metro.config.js puts the files of this folder in place of the app's own imports.
import { routeRequests } from './routeRequests';

routeRequests();
// Not an import, which would run first.
require('../../src/shell/start/main');
