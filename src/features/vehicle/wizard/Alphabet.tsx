import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { scale, shadow } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { CenteredButton } from '@/ui/controls/CenteredButton';
import { AlphabetLetter } from './AlphabetLetter';

const letters = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];

const containerPadding = scale(8);
// No vertical slop: it would overlap the neighbouring letters.
const letterHitSlop = { left: scale(8), right: scale(8) };

interface Props {
  scrollToHeader: (letter: string) => void;
}

/** The index: a tap on a letter, or a finger that slides along them, scrolls the list there. */
export function Alphabet({ scrollToHeader }: Props) {
  const column = useRef<View>(null);
  /** In screen coordinates, like touches. */
  const [{ top, height }, setArea] = useState({ top: 0, height: 0 });
  const letterHeight = height ? (height - 2 * containerPadding) / letters.length : scale(18);

  const [selectedLetter, setSelectedLetter] = useState<string>();
  const underFinger = useRef<string>(undefined);
  const selectLetter = (letter?: string) => {
    if (letter === underFinger.current) return;
    underFinger.current = letter;
    setSelectedLetter(letter);
    // Not in an effect: a quick tap selects and clears in one render.
    if (letter) scrollToHeader(letter);
  };
  const clearLetter = () => selectLetter();
  const followFinger = ({ nativeEvent }: GestureResponderEvent) =>
    selectLetter(letters[Math.floor((nativeEvent.pageY - top - containerPadding) / letterHeight)]);

  return (
    <View
      ref={column}
      accessibilityLabel="Letters List"
      onLayout={() =>
        column.current?.measure((_x, _y, _width, measuredHeight, _pageX, pageY) =>
          setArea({ top: pageY, height: measuredHeight }),
        )
      }
      // Take over a drag from the letter it started on, and don't yield it to the list.
      onMoveShouldSetResponderCapture={() => true}
      onResponderTerminationRequest={() => false}
      onResponderMove={followFinger}
      onResponderRelease={clearLetter}
      onResponderTerminate={clearLetter}
      style={styles.column}
    >
      {letters.map((letter) => (
        <CenteredButton
          key={letter}
          accessibilityLabel={`Letter ${letter}`}
          // A screen reader presses without a finger.
          accessibilityActions={[{ name: 'activate' }]}
          onAccessibilityAction={() => scrollToHeader(letter)}
          onPressIn={() => selectLetter(letter)}
          // May come after the finger has slid on to another letter.
          onPressOut={() => underFinger.current === letter && clearLetter()}
          activeOpacity={1}
          hitSlop={letterHitSlop}
          textStyle={[styles.letter, { lineHeight: letterHeight }]}
          textProps={{ maxFontSizeScaleFactor: 1 }}
        >
          {letter}
        </CenteredButton>
      ))}
      {selectedLetter && (
        <AlphabetLetter
          letter={selectedLetter}
          bottom={containerPadding + (letters.indexOf(selectedLetter) + 1) * letterHeight}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    width: scale(25),
    paddingVertical: containerPadding,
    borderTopLeftRadius: scale(8),
    borderBottomLeftRadius: scale(8),
    backgroundColor: palette.pure,
    ...shadow,
  },
  letter: {
    marginHorizontal: containerPadding,
    fontSize: scaleFont(10),
    fontWeight: FontWeight.Bold,
    color: palette.orvaneVoid,
  },
});
