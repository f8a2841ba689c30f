/*
 * Lays tiles out as a grid by cutting the flat list into rows and drawing each row and tile
 * through plain render functions. The tile callback travels down from the grid to each TileCard,
 * which also gets the tile's action as text. The link beside the title is separate: it follows its
 * own action through the content links, after telling the caller about the press.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { asText } from '@/core/texts/asText';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CenteredButton } from '@/ui/controls/CenteredButton';
import { Icon } from '@/ui/controls/Icon';
import { TileCard } from '@/ui/display/TileCard';
import { BlueChevronRightIcon } from '@/ui/icons/contentIcons';
import type { ContentProps } from '../common/ContentProps';
import { renderInOrder } from '../common/renderInOrder';
import { useContentLinks } from '../common/useContentLinks';

/**
 * Tied to the 33.3% width of a column below: a change to 4 tiles a row needs a width of 25% as
 * well, or the rows overflow.
 */
const TILES_PER_ROW = 3;
const iconSize = scale(12);

/**
 * Taken from the contract's own list type, so a change to the tile record shows up here as a type
 * error instead of a mismatch at run time.
 */
type Tile = ContentProps<'tiles'>['tiles'][number];
type OnTilePress = (tile: Tile) => void;

interface Props extends ContentProps<'tiles'> {
  onTilePress?: OnTilePress;
  /**
   * Runs in addition to following the link, not in place of it.
   */
  onSecondaryLabelPress?: () => void;
  /**
   * Both styles are applied after the grid's own, so a caller's value wins where they set the same
   * property.
   */
  headerStyle?: StyleProp<ViewStyle>;
  gridStyle?: StyleProp<ViewStyle>;
}

/** Picture tiles in rows of three, under a title and an optional link. */
export function TileGrid({
  header,
  tiles,
  secondaryLabel,
  onTilePress,
  onSecondaryLabelPress,
  headerStyle,
  gridStyle,
}: Props) {
  // Seven tiles give ceil(7 / 3) = 3 rows, cut at 0 to 3, 3 to 6 and 6 to 9. The last slice stops
  // at the end of the list and holds one tile. An empty list gives no rows, though the padded grid
  // view is still drawn.
  const rows = Array.from({ length: Math.ceil(tiles.length / TILES_PER_ROW) }, (_, row) =>
    tiles.slice(row * TILES_PER_ROW, (row + 1) * TILES_PER_ROW),
  );
  return (
    <View>
      <View style={[styles.headerRow, headerStyle]}>
        {!!header && (
          <ScaledText accessibilityRole="header" style={styles.header}>
            {header}
          </ScaledText>
        )}
        <SecondaryLabel label={secondaryLabel} onPress={onSecondaryLabelPress} />
      </View>
      <View role="group" accessibilityLabel="Tiles Grid" style={[styles.grid, gridStyle]}>
        {renderInOrder(rows, (rowTiles, row) => renderRow(rowTiles, row, onTilePress))}
      </View>
    </View>
  );
}

/**
 * The row number is passed along because a tile can't work out its place from its own data; both
 * numbers end up in its accessibility label.
 */
const renderRow = (tiles: Tile[], row: number, onTilePress?: OnTilePress) => (
  <View style={styles.row}>
    {renderInOrder(tiles, (tile, column) => renderTile(tile, row, column, onTilePress))}
  </View>
);

/**
 * An empty label is turned into undefined, so TileCard sees a tile without a label, not one with
 * blank text.
 */
const renderTile = (
  { image, label, action }: Tile,
  row: number,
  column: number,
  onTilePress?: OnTilePress,
) => (
  <View
    role="group"
    accessibilityLabel={`Dynamic Component Tile Row ${row}, Column ${column}`}
    style={styles.column}
  >
    <TileCard
      image={asText(image)}
      label={asText(label) || undefined}
      action={asText(action)}
      onPress={onTilePress}
    />
  </View>
);

function SecondaryLabel({ label, onPress }: { label: Props['secondaryLabel']; onPress?: () => void }) {
  // The hook has to run before the early return, since React needs the same hooks in the same
  // order on each render, with or without a label.
  const { followAsIs } = useContentLinks();
  if (!label) return null;
  // The caller's callback comes first, so it has run by the time the link is followed. If it
  // throws, the link is not followed.
  const press = () => {
    onPress?.();
    followAsIs(label.action);
  };
  return (
    <CenteredButton accessibilityLabel={asText(label.text)} onPress={press} style={styles.link}>
      <ScaledText style={styles.linkText}>{label.text}</ScaledText>
      <Icon Image={BlueChevronRightIcon} imageSize={iconSize} />
    </CenteredButton>
  );
}

/**
 * The automatic left margin pushes the link to the right edge even when there is no title, and
 * both may shrink so that long texts share the line. Three columns of 33.3% make 99.9%, just
 * inside the row, and a short last row stays at the left.
 */
const styles = StyleSheet.create({
  headerRow: { flexDirection: 'row', alignItems: 'center', marginTop: scale(16) },
  header: { ...typography.bodyBold, flexShrink: 1, padding: scale(8), color: palette.orvaneBlack },
  link: {
    flexDirection: 'row',
    flexShrink: 1,
    gap: scale(12),
    marginLeft: 'auto',
    marginRight: scale(8),
    paddingRight: scale(8),
  },
  linkText: { ...typography.body, flexShrink: 1, fontWeight: FontWeight.Book, color: palette.darkBlue },
  grid: { gap: scale(8), paddingVertical: scale(16), backgroundColor: palette.pure },
  row: { flexDirection: 'row' },
  // A row itself, so that its tile stretches to the height of the neighbours.
  column: { flexDirection: 'row', justifyContent: 'center', width: '33.3%' },
});
