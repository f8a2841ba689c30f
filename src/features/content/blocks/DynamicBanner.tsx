import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import type { ContentProps } from '../common/ContentProps';
import { trackContentPress } from '../common/contentEvents';
import { renderInOrder } from '../common/renderInOrder';
import { useContentLinks } from '../common/useContentLinks';

/** One line of advertising on a dark button. */
export const DynamicBanner = memo(function DynamicBanner({ baseUrl, content }: ContentProps<'Banner'>) {
  const { follow } = useContentLinks(baseUrl);
  const press = () => {
    trackContentPress('banner', content.title.trim());
    follow(content.link);
  };
  return (
    <ActionButton disabled={!content.link} onPress={press} containerStyle={styles.button}>
      <BannerContent {...content} />
    </ActionButton>
  );
});

const BannerContent = ({ title, secondaryTitle, emphasisTitle }: ContentProps<'Banner'>['content']) => (
  <ScaledText style={styles.title}>
    {title.trim()}
    {renderInOrder(
      [secondaryTitle, emphasisTitle],
      (text) => !!text && <ScaledText style={styles.addition}>{` ${text.trim()}`}</ScaledText>,
    )}
  </ScaledText>
);

const styles = StyleSheet.create({
  button: { minHeight: 0, paddingVertical: scale(8), backgroundColor: palette.orvaneBlack },
  title: { ...typography.bodyBold, color: palette.orvaneYellow, textAlign: 'center' },
  addition: { ...typography.smallDemi, lineHeight: scale(22), color: palette.lightGray },
});
