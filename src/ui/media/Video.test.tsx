import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppState, type AppStateStatus, Modal } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { getRedirectUrl } from '@/core/store/appLifecycle';
import * as phone from '@/platform/device/phone';
import { hideNavigationBar } from '@/platform/system/hideNavigationBar';
import { DynamicVideoHelper } from './DynamicVideoHelper';
import { Video } from './Video';

jest.mock('@/platform/system/hideNavigationBar', () => ({ hideNavigationBar: jest.fn() }));

const stream = { source: 'hls', data: 'https://cdn.example/a.m3u8' } as const;
const youTube = { source: 'youtube', data: 'abc' } as const;

const players = () =>
  screen.getAllByTestId('video', { includeHiddenElements: true }).map(({ props }) => props.player);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const leaveScreen = () => act(() => NavigationService.navigate('VehicleGarage'));

beforeEach(() => {
  jest.useFakeTimers();
  jest.replaceProperty(phone, 'phoneOS', 'android');
});

describe('a stream', () => {
  test('loads on the first play and stays loaded while paused', () => {
    render(<DynamicVideoHelper {...stream} />);
    expect(screen.queryByTestId('video')).toBeNull();

    press('Play Video');
    const [player] = players();
    expect(player).toMatchObject({ source: stream.data, playing: true });

    act(() => player.pause());
    expect(players()[0]).toBe(player);
    expect(player.playing).toBe(false);
  });

  test('reports its controls and its end, but neither buffering nor a pause from outside', () => {
    const calls: string[] = [];
    const video = (selected: boolean) => (
      <Video
        video={stream}
        videoStarted
        selected={selected}
        onPlay={() => calls.push('play')}
        onPause={() => calls.push('pause')}
        onProgress={({ currentTime }) => calls.push(`at ${currentTime}`)}
        onEnd={() => calls.push('end')}
      />
    );
    render(video(true));
    const [player] = players();
    act(() => {
      player.status = 'loading';
      player.setPlaying(false);
      player.status = 'readyToPlay';
      player.setPlaying(true);
    });
    screen.rerender(video(false));
    expect(player.playing).toBe(false);
    screen.rerender(video(true));
    expect([player.playing, calls]).toEqual([false, []]);

    act(() => player.play());
    player.currentTime = 8;
    act(() => player.emit('timeUpdate', { currentTime: 8 }));
    act(() => player.emit('playToEnd'));
    expect(calls).toEqual(['play', 'at 8', 'end', 'pause']);
    expect(player).toMatchObject({ playing: false, currentTime: 0 });

    act(() => player.play());
    leaveScreen();
    expect([player.playing, calls.at(-1)]).toEqual([false, 'play']);
  });

  test('that has failed before it was played loads again on the first play', () => {
    render(<Video video={stream} videoStarted paused />);
    act(() => players()[0].emit('statusChange', { status: 'error' }));
    expect(screen.getByText('Video Could not be loaded')).toBeVisible();
    press('Play Video');
    expect(players()[0].playing).toBe(true);
    expectLogged('warn', 'Error playing a video');
  });

  test('says so when it fails, as do an unknown kind of source and a file of the phone', () => {
    render(<Video video={stream} videoStarted />);
    act(() => players()[0].emit('statusChange', { status: 'error', error: { message: 'Gone' } }));
    expect(screen.getByText('Video Could not be loaded')).toBeVisible();
    expectLogged('warn', 'Error playing a video', { info: { reason: 'Gone' } });
    expect(screen.queryByRole('button', { name: 'Enter Full Screen' })).toBeNull();

    for (const video of [
      { source: 'other' as never, data: '1' },
      { ...stream, data: 'file:///a.mp4' },
    ]) {
      screen.rerender(<Video video={video} />);
      expect(screen.getByText('Video Could not be loaded')).toBeVisible();
    }
  });
});

describe('full screen on Android', () => {
  function enterAt(seconds: number) {
    render(<Video video={stream} videoStarted />);
    players()[0].currentTime = seconds;
    press('Enter Full Screen');
    const [inline, modal] = players();
    expect(screen.getByRole('button', { name: 'Exit Full Screen' })).toBeDisabled();
    const load = () => act(() => modal.emit('statusChange', { status: 'readyToPlay' }));
    return { inline, modal, load };
  }

  test.each([
    [42.7, 41.7],
    [0.4, 0],
  ])('entered at %d s resumes at %d s, and reports its position', async (from, resumed) => {
    const showBar = jest.fn();
    jest.mocked(hideNavigationBar).mockReturnValue(showBar);
    const { inline, modal, load } = enterAt(from);
    load();
    expect([inline.playing, modal.playing, modal.currentTime]).toEqual([false, true, resumed]);

    modal.currentTime = 50;
    expect(showBar).not.toHaveBeenCalled();
    press('Exit Full Screen');
    expect(showBar).toHaveBeenCalledTimes(1);
    expect([inline.playing, modal.playing, inline.currentTime]).toEqual([true, false, 50]);
    await act(() => jest.advanceTimersByTimeAsync(1000));
    await act(() => jest.advanceTimersByTimeAsync(1000));
    expect(players()).toHaveLength(1);
  });

  test('a video that ends there is back at its start, paused', () => {
    const { inline, modal, load } = enterAt(5);
    load();
    act(() => modal.emit('playToEnd'));
    expect(modal).toMatchObject({ playing: false, currentTime: 0 });
    press('Exit Full Screen');
    expect(inline).toMatchObject({ playing: false, currentTime: 0 });
  });

  test('can be left when the video fails to load there', () => {
    const { inline, modal } = enterAt(5);
    act(() => modal.emit('statusChange', { status: 'error' }));
    expectLogged('warn', 'Error playing a video');
    press('Exit Full Screen');
    expect(inline).toMatchObject({ playing: true, currentTime: 5 });
  });

  test('the back key leaves it before it has loaded, without losing the position', () => {
    const { inline } = enterAt(5);
    fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
    expect(inline).toMatchObject({ playing: true, currentTime: 5 });
  });
});

describe('a YouTube video', () => {
  const hasPlayer = () => screen.queryByTestId('youtube', { includeHiddenElements: true }) !== null;
  beforeEach(() => {
    AppState.currentState = 'active';
  });

  test('has its id encoded, and asks before a link leads out of the player', () => {
    const { store } = render(<Video video={{ source: 'youtube', data: '../x?"><' }} />);
    const { source, onShouldStartLoadWithRequest: shouldLoad } = screen.getByTestId('youtube').props;
    expect(source.uri).toBe('https://www.youtube.com/embed/..%2Fx%3F%22%3E%3C?playsinline=1&rel=0');
    expect(shouldLoad({ url: source.uri, isTopFrame: true })).toBe(true);

    act(() => expect(shouldLoad({ url: 'intent://x#Intent;end' })).toBe(false));
    expect(getRedirectUrl(store.getState())).toBeFalsy();

    const url = 'https://www.youtube.com/watch?v=abc';
    act(() => expect(shouldLoad({ url, isTopFrame: true })).toBe(false));
    expect(getRedirectUrl(store.getState())).toBe(url);
  });

  test.each([
    ['android', false],
    ['ios', true],
  ] as const)('on %s, exists while nobody can watch it: %s', (os, exists) => {
    jest.replaceProperty(phone, 'phoneOS', os);
    const listen = jest.spyOn(AppState, 'addEventListener').mockClear();
    const setAppState = (state: AppStateStatus) =>
      act(() => {
        for (const [, listener] of listen.mock.calls) listener(state);
      });
    render(<Video video={youTube} selected={false} />);
    expect(hasPlayer()).toBe(exists);
    screen.rerender(<Video video={youTube} />);
    expect(hasPlayer()).toBe(true);
    setAppState('background');
    expect(hasPlayer()).toBe(exists);
    setAppState('active');
    expect(hasPlayer()).toBe(true);
    leaveScreen();
    expect(hasPlayer()).toBe(exists);
  });
});
