import type { SpellCorrection } from '@client/contract/catalog/search';
import { StyleSheet } from 'react-native';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import type { RefinementPreferences, SearchPreferences } from '@/core/catalog/searchPreferences';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Touchable } from '@/ui/controls/Touchable';

export interface PreferenceSetters {
  setSearchPreferences: (preferences: SearchPreferences) => void;
  setRefinementPreferences: (preferences: RefinementPreferences) => void;
}

/** Says that the results are those of a corrected phrase, or offers to search for it. */
export function SpellCorrectionInfo({
  spellCorrection: { didCorrectResults, originalPhrase, suggestedPhrase },
  setSearchPreferences,
  setRefinementPreferences,
}: PreferenceSetters & { spellCorrection: SpellCorrection }) {
  if (didCorrectResults) {
    return (
      <ScaledText style={[styles.line, styles.text]}>
        No results for “<ScaledText style={styles.phrase}>{originalPhrase}</ScaledText>
        {'”. '}Displaying results for “<ScaledText style={styles.phrase}>{suggestedPhrase}</ScaledText>”.
      </ScaledText>
    );
  }
  const search = () => {
    // In this order only one search runs: a new phrase cancels the running one, new refinements wait for it.
    setRefinementPreferences(new RefinementPreferencesBuilder().build());
    setSearchPreferences({ searchPhrase: suggestedPhrase });
  };
  return (
    <Touchable onPress={search} hitSlop={generateHitSlop(scale(8))} style={styles.line}>
      <ScaledText style={styles.text}>
        Did you mean <ScaledText style={[styles.phrase, styles.link]}>{suggestedPhrase}</ScaledText>?
      </ScaledText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  line: { marginVertical: scale(8), marginHorizontal: scale(16) },
  text: { ...typography.small, fontWeight: FontWeight.Book },
  phrase: { fontWeight: FontWeight.Medium },
  link: { color: palette.mediumBlue },
});
