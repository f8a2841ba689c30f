import { expectLogged } from '@test/log';
import { serveApi } from '@test/serveApi';
import { firstValueFrom } from 'rxjs';
import { source } from '../common/contentFixture';
import { DynamicContentService } from './DynamicContentService';

function load(type: string, parameters: object) {
  serveApi({ 'GET /component/a': { data: { source, type, parameters } } });
  return firstValueFrom(DynamicContentService.getComponent('a'));
}

type Case = [type: string, sent: object, result: object];
const unchanged = (type: string, parameters: object): Case => [type, parameters, parameters];

test.each<Case>([
  [
    'image',
    { image: '//cdn.example/a', action: '/b', header: 'H' },
    { image: 'https://cdn.example/a', action: `${source}/b`, header: 'H' },
  ],
  [
    'tiles',
    { tiles: [{ image: '/a', label: 'A' }], secondaryLabel: { text: 'All', action: '/b' } },
    { tiles: [{ image: `${source}/a`, label: 'A' }], secondaryLabel: { text: 'All', action: `${source}/b` } },
  ],
  unchanged('tiles', { tiles: [{ image: 'https://cdn.example/a', action: 'tel:8005550100' }] }),
  unchanged('list', { header: 'H', list: [{ label: 'A', action: 'mailto:help@example.com' }] }),
  [
    'list',
    { header: 'H', other: 1, list: [{ label: 'A', action: 'a', other: 1 }, { label: 'B' }] },
    { header: 'H', list: [{ label: 'A', action: `${source}/a` }, { label: 'B' }] },
  ],
  unchanged('Image', { image: { imageUrl: '/a' } }),
  unchanged('Combination', { espots: [{ type: 'image', parameters: { image: '/a' } }, { type: 'html' }] }),
  unchanged('Combination', { espots: [] }),
])('accepts %s %j', async (type, sent, parameters) => {
  expect(await load(type, sent)).toEqual({ result: 'component', component: { source, type, parameters } });
});

test.each([
  ['SubHero', {}],
  ['IMAGE', {}],
  ['Combination', { espots: [{ type: 'Banner' }, { type: 'SubHero' }] }],
])('refuses %s %j with a warning', async (type, parameters) => {
  expect(await load(type, parameters)).toEqual({ result: 'unsupported component' });
  expectLogged('warn', 'Unsupported dynamic component', { info: { source, type, parameters } });
});

test.each(['Combination', 'image', 'tiles', 'list'])('fails for a %s without content', (type) =>
  expect(load(type, {})).rejects.toThrow(TypeError),
);
