/*
 * Turns a list of label and action pairs into pressable rows on a ribboned card. The list is drawn
 * through renderInOrder, and each row closes over its own action, so the row component knows
 * nothing of links. Title and rows share one card, and the title's spacing depends on whether rows
 * follow it.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { asText } from '@/core/texts/asText';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CardLayout } from '@/ui/controls/CardLayout';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { GrayChevronRightIcon } from '@/ui/icons/commonIcons';
import { MenuIcon } from '@/ui/icons/contentIcons';
import type { ContentProps } from '../common/ContentProps';
import { renderInOrder } from '../common/renderInOrder';
import { useContentLinks } from '../common/useContentLinks';

/**
 * The chevron is square and takes one size, while the menu icon is wider than high (13 by 9 before
 * scaling) and needs both sides given.
 */
const iconSize = scale(18);
const iconWidth = scale(13);
const iconHeight = scale(9);

/** A card of links, one a row. */
export const List = memo(function List({ header, list }: ContentProps<'list'>) {
  const { followAsIs } = useContentLinks();
  // A title with rows below relies on their vertical padding for its distance from what follows.
  // With an empty list there is no such padding, so loneTitle adds a bottom margin.
  return (
    <CardLayout
      withRibbon={header !== undefined}
      ribbonColor={palette.orvaneYellow}
      ribbonBackgroundColor={palette.darkYellow}
      RibbonIcon={<Icon Image={MenuIcon} imageWidth={iconWidth} imageHeight={iconHeight} />}
      containerStyle={styles.card}
    >
      {!!header && (
        <ScaledText accessibilityRole="header" style={[styles.title, list.length === 0 && styles.loneTitle]}>
          {header}
        </ScaledText>
      )}
      {renderInOrder(list, ({ label, action }) => (
        <ListItem label={asText(label)} onPress={() => followAsIs(action)} />
      ))}
    </CardLayout>
  );
});

/**
 * The label serves as both the visible text and the accessible name, so the two can't drift apart.
 * This constant stands below List, which works because List reads it while rendering, after the
 * module has loaded.
 */
const ListItem = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Touchable accessibilityLabel={label} onPress={onPress} style={styles.row}>
    <ScaledText style={styles.label}>{label}</ScaledText>
    <Icon Image={GrayChevronRightIcon} imageSize={iconSize} />
  </Touchable>
);

/**
 * For the title's left margin, a scale(52) of 45 still gives 52, while one of 60 gives 60. In a
 * row, flex on the label takes the free width and so holds the chevron at the right edge.
 */
const styles = StyleSheet.create({
  card: { marginBottom: scale(16) },
  title: {
    ...typography.headline,
    fontWeight: FontWeight.Demi,
    marginTop: scale(12),
    // The ribbon doesn't shrink on small phones.
    marginLeft: Math.max(52, scale(52)),
    textTransform: 'uppercase',
  },
  loneTitle: { marginBottom: scale(12) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: scale(12),
    paddingVertical: scale(16),
    borderBottomWidth: 1,
    borderBottomColor: palette.lightGray,
  },
  label: { ...typography.smallLabel, flex: 1, color: palette.lightVoid },
});
