import { StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';
import type { IconImage } from '@/ui/icons/drawIcon';
import { DislikeIcon, LikeIcon } from '@/ui/icons/reviewIcons';

interface Props {
  likes: number;
  dislikes: number;
  disableLikeButton?: boolean;
  disableDislikeButton?: boolean;
  onLikePress?: () => void;
  onDislikePress?: () => void;
}

/** How many shoppers found a review or an answer helpful, and how many did not. */
export const Voting = ({
  likes,
  dislikes,
  disableLikeButton = false,
  disableDislikeButton = false,
  onLikePress,
  onDislikePress,
}: Props) => (
  <View style={styles.row}>
    <Vote label="Like" Icon={LikeIcon} count={likes} disabled={disableLikeButton} onPress={onLikePress} />
    <Vote
      label="Dislike"
      Icon={DislikeIcon}
      count={dislikes}
      disabled={disableDislikeButton}
      onPress={onDislikePress}
    />
  </View>
);

type VoteProps = { label: string; Icon: IconImage; count: number; disabled: boolean; onPress?: () => void };

const Vote = ({ label, Icon, count, disabled, onPress }: VoteProps) => (
  <TextButton disabled={disabled} onPress={onPress} style={styles.vote}>
    {/* Phones read a review as one element, made of the texts and labels in it: the button's own would hide the count. */}
    <View role="img" accessibilityLabel={label}>
      <Icon width={scale(24)} height={scale(24)} />
    </View>
    <ScaledText style={typography.small}>{count}</ScaledText>
  </TextButton>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: scale(16) },
  vote: { flexDirection: 'row', alignItems: 'center', gap: scale(8) },
});
