import { ScrollView, StyleSheet } from 'react-native';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CloseButton } from '@/ui/controls/CloseButton';
import { Dialog } from '@/ui/modals/Dialog';
import { type ReleaseNote, ReleaseNoteItem } from './ReleaseNoteItem';

/** The release notes as the flag service provides them. */
export interface ReleaseNotes {
  headline: string;
  description: string;
  list: ReleaseNote[];
}

interface Props {
  notes: ReleaseNotes;
  isVisible: boolean;
  onDismiss: () => void;
}

export function ReleaseNotesModal({ notes, isVisible, onDismiss }: Props) {
  const { headline, description, list } = notes;
  const title = headline || "What's New";
  return (
    <Dialog
      isVisible={isVisible}
      accessibilityLabel={title}
      onBackButtonPress={onDismiss}
      cardStyle={styles.card}
    >
      <CloseButton closePage={onDismiss} accessibilityLabel="Dismiss Release Notes" style={styles.close} />
      <ScaledText accessibilityRole="header" style={styles.headline}>
        {title}
      </ScaledText>
      <ScaledText style={styles.version}>{`v${buildConfig('VERSION')}`}</ScaledText>
      <ScaledText style={styles.description}>{description}</ScaledText>
      <ScrollView style={styles.list}>
        {list.map((note, index) => (
          <ReleaseNoteItem key={note.text} releaseNote={note} isLast={index === list.length - 1} />
        ))}
      </ScrollView>
      <ActionButton onPress={onDismiss}>{"Let's Go"}</ActionButton>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  card: { maxHeight: scale(492), padding: scale(16) },
  // Above the headline, which would otherwise take the taps on its lower part.
  close: { zIndex: 1, alignSelf: 'flex-end', margin: -scale(14) },
  headline: { ...typography.headline, textAlign: 'center' },
  version: { ...typography.body, marginBottom: scale(16), textAlign: 'center', color: palette.mediumVoid },
  description: { ...typography.body, marginBottom: scale(16), fontWeight: FontWeight.Book },
  // The list shrinks when the other texts are long.
  list: { flexGrow: 0, flexShrink: 1, maxHeight: scale(200), marginBottom: scale(24) },
});
