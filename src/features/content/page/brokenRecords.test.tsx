import '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { fireEvent, screen } from '@testing-library/react-native';
import type { ReactTestRendererJSON } from 'react-test-renderer';
import { LinkingService } from '@/core/actions/LinkingService';
import { samples } from '../../../../sandbox/seed/content/samples';
import { finishConversions, serveImageSize, source, watchEffects } from '../common/contentFixture';
import { DynamicRenderer } from './DynamicRenderer';

const wrongValues = [undefined, null, '', 'text', 7, true, {}, [null]];

/**
 * Every copy of a value in which one field, at any depth, is missing or wrong. A list's first entry
 * represents the rest.
 */
function breakEachField(value: unknown): unknown[] {
  if (typeof value !== 'object' || value === null) return [];
  const broken = (field: unknown) => [...wrongValues, ...breakEachField(field)];
  if (Array.isArray(value)) return broken(value[0]).map((entry) => [entry]);
  return Object.entries(value).flatMap(([key, field]) =>
    broken(field).map((wrong) => ({ ...value, [key]: wrong })),
  );
}

/** What a phone's native views refuse, out of reach of any error boundary. */
function findNativeFaults({ type, props, children }: ReactTestRendererJSON): unknown[] {
  const own = [props.accessibilityLabel, props.source?.uri, props.player?.source].filter(
    (text) => text !== undefined && typeof text !== 'string',
  );
  const inner = (children ?? []).flatMap((child) => {
    if (typeof child !== 'string') return findNativeFaults(child);
    return type === 'Text' ? [] : [`"${child}" outside a text`];
  });
  return [...own, ...inner];
}

const records = Object.values(samples).map((part) => [part.type, { source, ...part }] as const);
const lastEntry = { type: 'Banner', parameters: { content: { title: 'The rest of the page' } } };

test('there is a sample for each of the 24 renderers', () => {
  expect(new Set(records.map(([type]) => type)).size).toBe(24);
});

// Nothing here catches errors but the renderer's own boundary: one that escaped it would fail the test.
test.each(records)(
  'no broken field of a %s takes the page down, not even when pressed',
  async (_type, sample) => {
    jest.useFakeTimers();
    // React prints every error that a boundary catches.
    jest.spyOn(console, 'error').mockImplementation(() => {});
    jest.spyOn(LinkingService, 'openUrl').mockResolvedValue(undefined);
    serveApi({ 'POST /recommendations/products': { data: { recommendations: [] } } });
    serveImageSize(300, 150);
    const effects = watchEffects();

    const espots = [...breakEachField(sample), lastEntry];
    render(<DynamicRenderer component={{ source, type: 'Combination', parameters: { espots } } as never} />);
    await finishConversions();
    expect(screen.getByText('The rest of the page')).toBeVisible();
    expect([screen.toJSON()].flat().flatMap((root) => (root ? findNativeFaults(root) : []))).toEqual([]);

    const pressables = screen.UNSAFE_root.findAll(
      ({ type, props }) => typeof type === 'string' && (props.onClick || props.onPress),
    );
    for (const pressable of pressables) fireEvent.press(pressable);
    await finishConversions();
    expect(effects.filter((effect) => typeof effect !== 'string' || /undefined|null/.test(effect))).toEqual(
      [],
    );
  },
  60_000,
);
