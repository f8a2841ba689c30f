import { StyleSheet, View } from 'react-native';
import { SHOP_ALL_CATEGORY_URL } from '@/core/actions/plainPages';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { LinkButton } from '@/ui/controls/LinkButton';
import { BulletRow } from '@/ui/display/BulletRow';

const tips = [
  'Verify that the search term is entered correctly. These screen keyboards are easy to mistype.',
  'Remove or change the vehicle associated with this search, if applicable.',
  'Try entering a related search term. Many parts are known by various terms.',
];

/** Tips for a search that found nothing. */
export function NoResultsSuggestions() {
  const { createAndExecuteAppAction } = useAppActions();
  return (
    <View style={styles.tips}>
      <ScaledText accessibilityRole="header" style={typography.body}>
        Suggestions:
      </ScaledText>
      {tips.map((tip) => (
        <BulletRow key={tip} bulletStyle={styles.bullet}>
          <ScaledText style={styles.tip}>{tip}</ScaledText>
        </BulletRow>
      ))}
      <BulletRow bulletStyle={styles.bullet}>
        <ScaledText style={styles.tip}>
          {'Use the\u00a0'}
          <LinkButton
            inText
            onPress={() => createAndExecuteAppAction(SHOP_ALL_CATEGORY_URL)}
            style={styles.link}
          >
            Shop All
          </LinkButton>
          {'\u00a0option under the search bar in the home screen.'}
        </ScaledText>
      </BulletRow>
    </View>
  );
}

const styles = StyleSheet.create({
  tips: { gap: scale(8), marginHorizontal: scale(16), marginBottom: scale(16) },
  bullet: { ...typography.small, marginRight: scale(8), fontSize: scaleFont(20), lineHeight: scale(24) },
  tip: { ...typography.small, flex: 1, fontWeight: FontWeight.Book },
  link: { ...typography.small, fontWeight: FontWeight.Medium, color: palette.mediumBlue },
});
