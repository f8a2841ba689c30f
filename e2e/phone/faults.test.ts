import assert from 'node:assert/strict';
import { test } from 'node:test';
import { createPhone } from './phone';

const append = (statement: string) => (code: string) => `${code}\n${statement}`;

// The other tests only catch what the stand-in detects, so each kind of fault is injected into the bundle
// once.
const faults: [string, (code: string) => string, RegExp][] = [
  ['an error in a timer', append('setTimeout(() => null.planted);'), /Uncaught TypeError.*planted/],
  [
    'an error that reaches the global handler',
    append('setTimeout(() => ErrorUtils.reportFatalError(new Error("planted")));'),
    /Uncaught Error: planted/,
  ],
  ['a console warning', append('console.warn("planted");'), /Console: planted/],
  ['a function that Hermes lacks', append('[].toSorted();'), /toSorted is not a function/],
  [
    'a missing native module',
    (code) => code.replace(/(['"])ExpoNetwork\1/, '"Planted"'),
    /Missing native module: Planted/,
  ],
  [
    'a method that a native module lacks',
    append('expo.modules.ExpoNetwork.planted();'),
    /planted is not a function/,
  ],
  [
    'text outside Text',
    (code) =>
      code.replaceAll(
        /(_reactNative|require\(_dependencyMap\[\d+\](, "react-native")?\))\.Text,/g,
        '$1.View,',
      ),
    /Text outside <Text>/,
  ],
];

for (const [name, plant, report] of faults) {
  test(`${name} is noticed`, async (context) => {
    const { start } = await createPhone(context, 'android');
    const app = await start(plant);
    await assert.rejects(app.see('Search Orvane Auto Parts'), report);
  });
}

test('an error that the app catches and logs is noticed', async (context) => {
  const { sandbox, start } = await createPhone(context, 'android');
  await sandbox.fail('GET /user/vehicles');
  const app = await start();
  await app.see('Search Orvane Auto Parts');
  await app.settle();
  await assert.rejects(app.leave(), /Logged: /);
});
