import { render } from '@test/render';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { EMPTY } from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import type { FlagOf } from '@/core/flags/LaunchDarklyFlags';
import { RemoteImage } from '@/ui/display/RemoteImage';

afterEach(() => jest.restoreAllMocks());

const settle = () => act(() => jest.advanceTimersByTimeAsync(100));

/** Renders a home section with this value of its flag. `calls` lists its analytics and the links it follows, in order. */
export async function showSection(section: ReactElement, flag: FlagOf<object>, value: object | undefined) {
  jest.useFakeTimers();
  const calls: unknown[] = [];
  const record = (call: unknown) => void calls.push(call);
  jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation(record);
  jest.spyOn(AnalyticsService, 'trackSelectContent').mockImplementation(record);
  jest.spyOn(AnalyticsService, 'trackCustomEvent').mockImplementation(record);
  jest.spyOn(AppActionService, 'create').mockImplementation((url) => ({
    fallback: () => undefined,
    execute() {
      record(url);
      return EMPTY;
    },
  }));
  setFlag(flag, value as object);
  const { navigation } = render(section);
  await settle();
  return {
    calls,
    async changeFlag(next: object) {
      act(() => setFlag(flag, next));
      await settle();
      await settle();
    },
    async leaveAndReturn() {
      act(() => navigation.navigate('Search', {}));
      act(() => navigation.goBack());
      await settle();
    },
  };
}

export const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
export const buttonLabels = () =>
  screen.queryAllByRole('button').flatMap(({ props }) => props.accessibilityLabel ?? []);
export const pictures = () => screen.UNSAFE_queryAllByType(RemoteImage).map(({ props }) => props.uri);
