import { defer, map, tap } from 'rxjs';
import { logger } from '@/core/api/logger';
import type { FlagOf } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { withLoading } from '@/core/streams/withLoading';
import { asText } from '@/core/texts/asText';
import { constructUri } from '@/core/texts/urlUtils';

// These flags are edited by hand and arrive unchecked. Each record is completed as it is read, so that neither a render
// nor a press has to expect a missing field.

/** A tile of the project advice, or the logo of a performance brand. `action` is a path or an address that is followed as an app action. */
export interface ProjectAdviceSlide {
  label: string;
  image: string;
  action: string;
}

/** The loading states of a section's flag, now and after each change. If `read` throws, they end with the error. */
export const watchFlagContent = <Value, Content>(
  flag: FlagOf<Value>,
  defaultValue: Value,
  read: (value: Value) => Content,
) =>
  defer(() => LaunchDarklyService.retrieveAndWatchFlag$(flag, defaultValue)).pipe(
    map(read),
    tap({ error: (error) => logger.error('Error reading the flag of a home section', error, { flag }) }),
    withLoading(),
  );

/** The full address of a record's picture, or "" when it has none. */
export const asImageUrl = (image: unknown): string => constructUri(asText(image)) ?? '';

export const readPictureSlides = ({ slides }: { slides: ProjectAdviceSlide[] }): ProjectAdviceSlide[] =>
  slides.filter(Boolean).map(({ label, image, action }) => ({
    label: asText(label),
    image: asImageUrl(image),
    action: asText(action),
  }));
