import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { of } from 'rxjs';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { actions } from '@/core/store/appLifecycle';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { KeyValueStorageKey } from '@/platform/storage/KeyValueStorageService';
import { plainStorage } from '@/platform/storage/plainStorage';
import { ReleaseNotesInAppMessage } from './ReleaseNotesInAppMessage';

const key = KeyValueStorageKey.LAST_SHOWN_RELEASE_NOTES_VERSION;
const version = buildConfig('VERSION');
const news = {
  headline: '',
  description: 'All new.',
  list: [{ text: 'Faster' }, { text: 'Nicer', iconUrl: '/a' }],
};

/** Starts the app and returns the version stored afterwards. */
async function start({ lastVersion = '', isEnabled = true, notes = news }) {
  await plainStorage.removeItem(key);
  if (lastVersion) await plainStorage.setItem(key, lastVersion);
  jest
    .spyOn(LaunchDarklyService, 'retrieveFreshFlag$')
    .mockImplementation((flag: string) =>
      of((flag === LaunchDarklyFlags.EnableReleaseNotes ? isEnabled : notes) as never),
    );
  jest.useFakeTimers();
  const { store } = render(<ReleaseNotesInAppMessage />);
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(screen.queryByText("Let's Go")).toBeNull();
  await act(async () => void store.dispatch(actions.hideSplash()));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  return plainStorage.getItem(key);
}

it('shows the news once the splash has gone, and remembers the version', async () => {
  expect(await start({})).toBe(version);
  for (const text of ["What's New", `v${version}`, 'All new.', 'Faster', 'Nicer']) {
    expect(screen.getByText(text)).toBeVisible();
  }
  expectLogged('info', 'Release notes modal shown');
  fireEvent.press(screen.getByRole('button', { name: 'Dismiss Release Notes' }));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.queryByText('Faster')).toBeNull();
});

it.each([
  ['shows', 'after an older version', { lastVersion: '0.9.9' }],
  ['shows', 'when it can not read the last version', { lastVersion: 'latest' }],
  ['hides', 'after the same version', { lastVersion: version }],
  ['hides', 'after a newer version', { lastVersion: '99.0.0' }],
  ['hides', 'when the flag is off', { isEnabled: false }],
  ['hides', 'without news, which may come later', { notes: { ...news, list: [] } }],
])('%s the news %s', async (verb, _, state) => {
  const remembered = await start(state);
  expect(!!screen.queryByText('Faster')).toBe(verb === 'shows');
  expect(remembered).toBe(verb === 'shows' ? version : ('lastVersion' in state && state.lastVersion) || null);
});
