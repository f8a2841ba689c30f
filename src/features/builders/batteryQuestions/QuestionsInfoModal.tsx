import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { TextButton } from '@/ui/controls/TextButton';
import { Dialog } from '@/ui/modals/Dialog';

const TITLE = 'Context Behind the Question';

interface Props {
  isVisible: boolean;
  questionText: string;
  infoText: string;
  onClose: () => void;
  /** `onClose` by default. */
  onBackdropPress?: () => void;
}

/** Explains why a question is asked. */
export function QuestionsInfoModal({
  isVisible,
  questionText,
  infoText,
  onClose,
  onBackdropPress = onClose,
}: Props) {
  const isTextEnlarged = useFontSizeScaleFactor() > 1;
  return (
    <Dialog
      isVisible={isVisible}
      accessibilityLabel={TITLE}
      onClose={onClose}
      onBackdropPress={onBackdropPress}
      cardStyle={styles.card}
    >
      <View style={styles.header}>
        <ScaledText accessibilityRole="header" style={[styles.title, isTextEnlarged && styles.enlargedTitle]}>
          {TITLE}
        </ScaledText>
        <TextButton
          onPress={onClose}
          hitSlop={generateHitSlop(scale(9))}
          style={styles.cancel}
          textStyle={styles.cancelText}
        >
          Cancel
        </TextButton>
      </View>
      <ScrollView bounces={false} contentContainerStyle={styles.body}>
        <ScaledText style={typography.smallDemi}>{questionText}</ScaledText>
        <ScaledText style={styles.info}>{infoText}</ScaledText>
      </ScrollView>
    </Dialog>
  );
}

/** A screen's one info modal: `showInfo` is for the questions, `infoModal` holds the modal's props. */
export function useQuestionsInfo() {
  const [info, setInfo] = useState({ isVisible: false, questionText: '', infoText: '' });
  const showInfo = (questionText: string, infoText: string) =>
    setInfo({ isVisible: true, questionText, infoText });
  // The texts stay, or the card would collapse while it zooms out.
  const onClose = () => setInfo({ ...info, isVisible: false });
  return { showInfo, infoModal: { ...info, onClose } };
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  header: { paddingVertical: scale(9), paddingHorizontal: scale(14), backgroundColor: palette.lightGray },
  title: { ...typography.smallDemi, fontSize: scaleFont(15), textAlign: 'center' },
  enlargedTitle: { maxWidth: scale(240), textAlign: 'left' },
  cancel: { position: 'absolute', top: scale(9), right: scale(14) },
  cancelText: { ...typography.small, color: palette.orvaneRed },
  body: { gap: scale(4), paddingTop: scale(14), paddingBottom: scale(16), paddingHorizontal: scale(20) },
  info: { ...typography.small, fontWeight: FontWeight.Book },
});
