import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { filter, forkJoin, map, type Observable } from 'rxjs';
import { logger } from '@/core/api/logger';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { getIsSplashHidden } from '@/core/store/appLifecycle';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { KeyValueStorageKey, KeyValueStorageService } from '@/platform/storage/KeyValueStorageService';
import { useOnceWhen } from '@/ui/modals/useOnceWhen';
import { isNewerAppVersion } from '../start/appVersion';
import { type ReleaseNotes, ReleaseNotesModal } from './ReleaseNotesModal';

const noNotes: ReleaseNotes = { headline: '', description: '', list: [] };
const lastShownVersion = KeyValueStorageKey.LAST_SHOWN_RELEASE_NOTES_VERSION;

/** Shows this version's release notes, once. */
export function ReleaseNotesInAppMessage() {
  const [notes, setNotes] = useState(noNotes);
  const [isShown, setIsShown] = useState(false);
  const isVisible = useSelector(getIsSplashHidden) && isShown;

  useEffect(() => {
    const reading = readDueNotes().subscribe({
      next: (due) => {
        setNotes(due);
        setIsShown(true);
        rememberVersion();
      },
      error: (error) => logger.error('The release notes could not be read', error),
    });
    return () => reading.unsubscribe();
  }, []);
  useOnceWhen(isVisible, logShowing);

  if (notes === noNotes) return null;
  return <ReleaseNotesModal notes={notes} isVisible={isVisible} onDismiss={() => setIsShown(false)} />;
}

/** The notes of this version, unless they were shown before. Just after an update the cached flags hold the old ones. */
const readDueNotes = (): Observable<ReleaseNotes> =>
  forkJoin({
    isEnabled: LaunchDarklyService.retrieveFreshFlag$(LaunchDarklyFlags.EnableReleaseNotes, false),
    notes: LaunchDarklyService.retrieveFreshFlag$(LaunchDarklyFlags.ConfigureReleaseNotes, noNotes),
    lastVersion: KeyValueStorageService.getStringValue(lastShownVersion),
  }).pipe(
    filter(
      ({ isEnabled, notes, lastVersion }) =>
        isEnabled && notes.list.length > 0 && isNewerAppVersion(lastVersion ?? undefined),
    ),
    map(({ notes }) => notes),
  );

/** If saving fails, the notes show again at the next start. */
const rememberVersion = () =>
  KeyValueStorageService.setStringValue(lastShownVersion, buildConfig('VERSION') ?? '').subscribe({
    error: (error) => logger.warn('The version of the release notes could not be saved', error),
  });

const logShowing = () => logger.info('Release notes modal shown');
