import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { LinkingService } from '@/core/actions/LinkingService';
import { actions } from '@/core/store/appLifecycle';
import { scaleFont } from '@/ui/base/scaleFont';
import { finishConversions, source, watchEffects } from '../common/contentFixture';
import { convertMarkdownToHtml } from './convertMarkdownToHtml';
import { MarkdownContent } from './MarkdownContent';

test.each([
  ['Text\n   ## Title', '<p>Text</p><h2>Title</h2>'],
  ['- a\n  - b\n- c', '<ul><li>a<ul><li>b</li></ul></li><li>c</li></ul>'],
  ['1. a\n  - b\n    - c\n2. d', '<ol><li>a<ul><li>b<ul><li>c</li></ul></li></ul></li><li>d</li></ol>'],
  ['- a\n    - b\n\nText\n\n  - c', '<ul><li>a<ul><li>b</li></ul></li></ul><p>Text</p><ul><li>c</li></ul>'],
  ['1. a\nand more\n  - b\n2. c', '<ol><li>aand more<ul><li>b</li></ul></li><li>c</li></ol>'],
  ['10. a\n  - b\n11. c', '<ol start="10"><li>a<ul><li>b</li></ul></li><li>c</li></ol>'],
])('converts %j', async (markdown, html) => {
  expect((await convertMarkdownToHtml(markdown))?.replaceAll('\n', '')).toBe(html);
});

describe('MarkdownContent', () => {
  beforeEach(() => jest.useFakeTimers());

  test('converts after the render, and shows only the latest text, at the user’s font size', async () => {
    const { store } = render(<MarkdownContent markdownText="Old" />);
    expect(screen.getByLabelText('Loading Indicator')).toBeVisible();
    screen.rerender(<MarkdownContent markdownText="New" />);
    await finishConversions();
    expect(screen.queryByText('Old')).toBeNull();
    expect(screen.getByText('New')).toHaveStyle({ fontSize: scaleFont(13), fontFamily: 'FuturaPT-Book' });

    act(() => void store.dispatch(actions.updateFontSizePercentage(150)));
    expect(screen.getByText('New')).toHaveStyle({ fontSize: scaleFont(13, 1.5) });
  });

  test('leaves no spinner behind for a blank text or a failed conversion', async () => {
    render(<MarkdownContent markdownText={' \n '} />);
    await finishConversions();
    expect(screen.queryByLabelText('Loading Indicator')).toBeNull();

    screen.rerender(<MarkdownContent markdownText={7 as never} />);
    await finishConversions();
    expect(screen.queryByLabelText('Loading Indicator')).toBeNull();
    expectLogged('error', 'Error converting markdown to HTML');
  });

  test('runs web links as app actions and passes the others to the system', async () => {
    const effects = watchEffects();
    const openUrl = jest.spyOn(LinkingService, 'openUrl').mockRejectedValue(new Error('Cannot open URL'));
    render(
      <MarkdownContent
        baseUrl={source}
        markdownText="[a](/p/1) [b](https://b.example/x) [c](tel:123) [d](page) [e](javascript:x)"
      />,
    );
    await finishConversions();
    for (const text of 'abcde') fireEvent.press(screen.getByText(text));
    await finishConversions();
    expect(effects).toEqual([`${source}/p/1`, 'https://b.example/x']);
    expect(openUrl.mock.calls).toEqual([['tel:123'], ['page']]);
  });
});
