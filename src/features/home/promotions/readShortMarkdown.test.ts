import { convertMarkdownToHtml } from '@/features/content/text/convertMarkdownToHtml';
import { readShortMarkdown, type TextPiece } from './readShortMarkdown';

const toHtml = ({ text, isBold, link }: TextPiece) => {
  if (isBold) return `<strong>${text}</strong>`;
  return link ? `<a href="${link}">${text}</a>` : text;
};

it.each([
  'Online only.',
  '**20% off** brake parts with the code **STOP20**.',
  'Online only. See [all coupons](/o/coupons-and-deals).',
  '**$5 off**: (today) – [details](https://www.shop.example/a_b?c=1%202), or call!',
  '[One](/a)[Two](/b)**!**',
  '20% off until 5:00, 3-day sale + more',
  'A (**bold**) word',
])('reads "%s" as the converter does', async (markdown) => {
  const html = readShortMarkdown(markdown)?.map(toHtml).join('');
  expect(`<p>${html}</p>\n`).toBe(await convertMarkdownToHtml(markdown));
});

it.each([
  ...[
    '',
    ' ',
    ' indented',
    'two  blanks',
    'trailing ',
    'two\nlines',
    '# Heading',
    '- item',
    '+ item',
    '1. item',
    '2) item',
  ],
  ...[
    '*slanted*',
    '_slanted_',
    '***both***',
    '**a****b**',
    'in**$5**side',
    '** blank **',
    '**open',
    '`code`',
    '~~gone~~',
  ],
  ...[
    '![picture](/a.png)',
    '[mail](mailto:ann@example.com)',
    '[x](javascript:alert)',
    '[**bold** link](/a)',
    '[a](/b "c")',
  ],
  ...[
    'ann@example.com',
    'https://shop.example',
    'see www.shop.example',
    'www.shop.example',
    'A &amp; B',
    '<b>bold</b>',
    'a\\*b',
  ],
])('leaves "%s" to the converter', (markdown) => {
  expect(readShortMarkdown(markdown)).toBeUndefined();
});
