import { memo } from 'react';
import { View } from 'react-native';
import { DynamicRenderer } from './DynamicRenderer';
import { useDynamicComponent } from './useDynamicComponent';

/** One content component inside another screen. It takes no space while loading, or when it can't be shown. */
export const DynamicComponent = memo(function DynamicComponent({ componentId }: { componentId: string }) {
  const { data } = useDynamicComponent(componentId);
  if (!data?.component) return null;
  return (
    <View>
      <DynamicRenderer component={data.component} />
    </View>
  );
});
