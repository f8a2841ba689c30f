/*
 * Lists video cards under an optional divider.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { DividerWithTitle } from '../blocks/DividerWithTitle';
import type { ContentProps } from '../common/ContentProps';
import { VideoCards } from './VideoCards';

export const DynamicVideoPanel = memo(function DynamicVideoPanel({
  baseUrl,
  titleBold,
  titleThin,
  content,
}: ContentProps<'VideoPanel'>) {
  // The bold title decides whether the divider appears: a thin title on its own is not shown.
  return (
    <View>
      {!!titleBold && <DividerWithTitle title={titleBold} subtitle={titleThin} />}
      <VideoCards baseUrl={baseUrl} videos={content.videos} />
    </View>
  );
});
