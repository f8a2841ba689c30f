import { act } from '@testing-library/react-native';
import { Image, type ImageRef } from 'expo-image';
import { EMPTY } from 'rxjs';
import type { AppAction } from '@/core/actions/AppAction';
import { AppActionService } from '@/core/actions/AppActionService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';

export const source = 'https://content.example';

const doNothing: AppAction = { execute: () => EMPTY, fallback: () => doNothing };

/** Records, instead of running them, app actions as addresses and events as "category | action | label", in order. */
export function watchEffects(): string[] {
  const effects: string[] = [];
  jest.spyOn(AppActionService, 'create').mockImplementation((url) => {
    effects.push(url);
    return doNothing;
  });
  jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation(({ category, action, label }) => {
    effects.push(`${category} | ${action} | ${label}`);
  });
  return effects;
}

/** Makes every picture this many pixels large. */
export const serveImageSize = (width: number, height: number) =>
  jest
    .spyOn(Image, 'loadAsync')
    .mockClear()
    .mockResolvedValue({ width, height, release: jest.fn() as () => void } as ImageRef);

/** Lets pending markdown conversions finish. Needs fake timers. */
export const finishConversions = () => act(() => jest.advanceTimersByTimeAsync(0));
