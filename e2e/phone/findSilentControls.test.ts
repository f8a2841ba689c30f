import assert from 'node:assert/strict';
import { test } from 'node:test';
import { findSilentControls } from './findSilentControls';
import type { View } from './native/views';

const view = (type: string, props: object, ...children: View[]): View => ({
  tag: 0,
  type,
  props: { ...props },
  children,
  fiber: { return: null, memoizedProps: { ...props } },
});
const raw = (text: string) => view('RCTRawText', { text });
const onClick = () => {};
const button = { accessible: true, accessibilityRole: 'button', onClick };
const label = view('RCTText', {}, raw('Go'));

/** What is reported: on Android the same as on an iPhone, unless it is given. */
const cases: [string, View, ios: RegExp | null, android?: RegExp | null][] = [
  ['a button', view('RCTView', button, label), null],
  ['a button without a name', view('RCTView', button), /no name/],
  [
    'a button whose name is an element of its own',
    view('RCTView', { ...button, accessibilityActions: [{}] }, view('RCTView', { accessible: true }, label)),
    null,
    /no name/,
  ],
  ['a checkbox', view('RCTView', { ...button, accessibilityRole: 'checkbox' }, label), /checkbox/, null],
  ['a control without a role', view('RCTView', { accessible: true, onClick }, label), /undefined/],
  ['a button in a card that is read as one', view('RCTView', button, view('RCTView', button, label)), /lost/],
  ['a card that is no element', view('RCTView', { accessible: false, onClick }, label), /no element/],
  ['the same without focus', view('RCTView', { focusable: false, onClick }, label), /no element/],
  [
    'the same with a button inside',
    view('RCTView', { focusable: false, onClick }, view('RCTView', button, label)),
    null,
  ],
  [
    'the same with a button inside that is hidden',
    view(
      'RCTView',
      { focusable: false, onClick },
      view('RCTView', { ...button, accessibilityElementsHidden: true }, label),
    ),
    /no element/,
  ],
  [
    'a button in a text',
    view('RCTText', {}, view('RCTVirtualText', { accessibilityRole: 'button', onClick }, raw('here'))),
    /lost/,
  ],
  [
    'a link in a text',
    view('RCTText', {}, view('RCTVirtualText', { accessibilityRole: 'link', onClick }, raw('here'))),
    null,
  ],
  ['a field without a name', view('RCTSinglelineTextInputView', {}), /no name/],
  ['a hidden button', view('RCTView', { accessibilityElementsHidden: true }, view('RCTView', button)), null],
];

for (const [name, root, ios, android = ios] of cases) {
  test(`${name} is ${ios ? 'noticed' : 'accepted'}`, () => {
    for (const [os, expected] of [
      ['ios', ios],
      ['android', android],
    ] as const) {
      const faults = findSilentControls(root, os);
      if (expected) assert.match(faults.join('\n'), expected);
      else assert.deepEqual(faults, []);
    }
  });
}
