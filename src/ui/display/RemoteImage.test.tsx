import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { act, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { ScaledText } from '../base/ScaledText';
import { preloadImages, RemoteImage } from './RemoteImage';

const rotor = 'https://images.example/rotor.png';
const pad = 'https://images.example/pad.png';
const size = { width: 80, height: 80 };
const placeholder = <ScaledText>No picture</ScaledText>;
const picture = () => screen.UNSAFE_getByType(Image).props;

it('limits the pictures that an iPhone keeps in memory', () => {
  jest.isolateModules(() => {
    const configureCache = jest.spyOn(require('expo-image').Image, 'configureCache');
    require('./RemoteImage');
    expect(configureCache).toHaveBeenCalledWith({ maxMemoryCost: expect.any(Number) });
  });
});

it('is hidden from screen readers unless it has a label', () => {
  render(
    <>
      <RemoteImage uri={rotor} accessibilityLabel="Rotor" style={size} />
      <RemoteImage uri={pad} testID="decoration" style={size} />
    </>,
  );
  expect(screen.getByRole('img')).toHaveAccessibleName('Rotor');
  expect(screen.queryByTestId('decoration')).toBeNull();
  expect(screen.getByTestId('decoration', { includeHiddenElements: true })).toHaveStyle(size);
});

it.each([undefined, null, ''])('shows the placeholder for the address %j', (uri) => {
  render(<RemoteImage uri={uri} accessibilityLabel="Rotor" placeholder={placeholder} style={size} />);
  expect(screen.getByText('No picture')).toBeOnTheScreen();
  expect(screen.UNSAFE_queryByType(Image)).toBeNull();
});

it('shows the placeholder after a failure, until it is given another address', () => {
  const onError = jest.fn();
  const row = (uri: string) => (
    <RemoteImage
      uri={uri}
      accessibilityLabel="Part"
      placeholder={placeholder}
      onError={onError}
      style={size}
    />
  );
  render(row(rotor));
  expect(screen.queryByText('No picture')).toBeNull();

  act(() => picture().onError({ error: 'Not found' }));
  expect(screen.getByText('No picture')).toBeOnTheScreen();
  expect(onError).toHaveBeenCalledTimes(1);

  screen.rerender(row(pad));
  expect(picture()).toMatchObject({ source: pad, recyclingKey: pad });
  screen.rerender(row(rotor));
  expect(picture().source).toBe(rotor);
});

it('tries a failed picture again when the network is back', () => {
  render(<RemoteImage uri={rotor} accessibilityLabel="Part" placeholder={placeholder} style={size} />);
  act(() => picture().onError({ error: 'Offline' }));
  act(() => networkIsBack$.next());
  expect(picture().source).toBe(rotor);
});

describe('preloadImages', () => {
  it('asks for each real address once, in order', () => {
    const prefetch = jest.spyOn(Image, 'prefetch').mockResolvedValue(true);
    preloadImages([undefined, '']);
    preloadImages([rotor, '', pad, null, rotor]);
    expect(prefetch.mock.calls).toEqual([[[rotor, pad], 'memory-disk']]);
  });

  it('logs a failure instead of throwing it', async () => {
    jest.spyOn(Image, 'prefetch').mockRejectedValue(new Error('No activity'));
    await act(async () => preloadImages([rotor]));
    expectLogged('warn', 'Error preloading images');
  });
});
