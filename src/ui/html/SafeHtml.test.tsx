import { render } from '@test/render';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Image, StyleSheet } from 'react-native';
import { DeviceInfoService } from '@/core/api/DeviceInfoService';
import { SafeHtml } from './SafeHtml';

function show(html: string) {
  const onLinkPress = jest.fn();
  render(
    <SafeHtml html={html} contentWidth={300} baseUrl="https://site.example" onLinkPress={onLinkPress} />,
  );
  return onLinkPress;
}

test('shows text in the app’s faces, also inside tags that the renderer does not know', () => {
  show(
    '<center><details><label>Plain</label> <font>old</font></details></center><p><b>Bold</b> <em>slanted</em></p>',
  );
  expect(screen.getByText('Plain old')).toBeVisible();
  expect(screen.getByText('Bold')).toHaveStyle({ fontFamily: 'FuturaPT-Bold' });
  expect(screen.getByText('slanted')).toHaveStyle({ fontFamily: 'FuturaPT-BookObl' });
  expect(screen.getByText('Bold')).toHaveProp('allowFontScaling', false);
});

test('keeps nothing of scripts, frames and event attributes', () => {
  show(
    '<p onclick="steal()">Safe<script>steal()</script></p><script>steal()</script><iframe src="//steal">steal</iframe><style>steal{}</style>',
  );
  expect(screen.getByText('Safe')).toBeVisible();
  expect(JSON.stringify(screen.toJSON())).not.toContain('steal');
});

test('reports a link’s address as it is written', () => {
  const onLinkPress = show('<a href="/p/1?a=1&amp;b=2">Pads</a>');
  fireEvent.press(screen.getByRole('link', { name: 'Pads' }));
  expect(onLinkPress.mock.calls).toEqual([['/p/1?a=1&b=2']]);
});

test.each(['javascript:x()', ' JaVa&#9;Script:x()', 'data:text/html,x', 'file:///etc', 'intent://x'])(
  'a link to %s is plain text',
  (href) => {
    const onLinkPress = show(`<a href="${href}">Win</a>`);
    fireEvent.press(screen.getByText('Win'));
    expect(screen.queryByRole('link')).toBeNull();
    expect(onLinkPress).not.toHaveBeenCalled();
  },
);

test('inline styles may colour a text, but neither move nor size it', () => {
  show(
    '<b style="color: red; text-decoration: underline; font-size: 0; font: 0px a; position: absolute; margin: -9px">Sale</b>',
  );
  const style = StyleSheet.flatten(screen.getByText('Sale').props.style);
  expect(style).toMatchObject({ color: 'red', textDecorationLine: 'underline', fontSize: 14 });
  expect([style.position, style.marginTop]).toEqual([undefined, undefined]);
});

test('requests pictures from the base address, never from the phone, with the app’s user agent', () => {
  const getSize = jest.spyOn(Image, 'getSizeWithHeaders').mockImplementation(jest.fn());
  show('<img src="/a.png"><img src="file:///data/a.png"><img src="content://media/1">');
  expect(getSize.mock.calls.map((call) => call.slice(0, 2))).toEqual([
    ['https://site.example/a.png', { 'User-Agent': DeviceInfoService.userAgent }],
  ]);
});

test('a failed picture is there for screen readers only if it has a text', async () => {
  jest
    .spyOn(Image, 'getSizeWithHeaders')
    .mockImplementation((_uri, _headers, _done, fail) => void setTimeout(() => fail?.('gone')));
  show('<img src="/a.png"><img src="/b.png" alt="Pads">');
  await waitFor(() => expect(screen.getAllByTestId('image-error', { hidden: true })).toHaveLength(2));
  expect(screen.getAllByTestId('image-error').map(({ props }) => props.accessibilityLabel)).toEqual(['Pads']);
});

test('a bullet is no text, at which a screen reader would stop', () => {
  show('<ul><li>Front</li><li>Rear<ul><li>Left</li></ul></li></ul>');
  expect(screen.getAllByText(/^/).map(({ props }) => props.children)).toHaveLength(3);
});
