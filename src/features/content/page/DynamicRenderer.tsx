import type { CombinationComponent } from '@client/contract/content/component';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { renderInOrder } from '../common/renderInOrder';
import { type RendererProps, SimpleDynamicRenderer } from './SimpleDynamicRenderer';

/** Renders any component that `DynamicContentService` has accepted. */
export function DynamicRenderer({ component, renderOptions }: Partial<RendererProps>) {
  if (!component) return null;
  if (component.type !== 'Combination') {
    return <SimpleDynamicRenderer component={component} renderOptions={renderOptions} />;
  }
  return (
    <DynamicCombination
      baseUrl={component.source}
      espots={component.parameters.espots}
      renderOptions={renderOptions}
    />
  );
}

interface CombinationProps extends Pick<RendererProps, 'renderOptions'> {
  baseUrl: string;
  espots: CombinationComponent['parameters']['espots'];
}

function DynamicCombination({ baseUrl, espots, renderOptions }: CombinationProps) {
  const components = useMemo(() => espots.map((espot) => ({ source: baseUrl, ...espot })), [baseUrl, espots]);
  return (
    <View style={styles.column}>
      {renderInOrder(components, (component) => (
        <View>
          <SimpleDynamicRenderer component={component} renderOptions={renderOptions} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: scale(8) } });
