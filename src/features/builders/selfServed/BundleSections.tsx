import { type ReactElement, useMemo } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import type { BundleItem, SelfServedBundle, SelfServedBundleConfig } from '@/core/navigation/routeParams';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { PlusIcon } from '@/ui/icons/fulfillmentIcons';
import { SelfServedBundleBuilderPromoInfo } from './SelfServedBundleBuilderPromoInfo';
import type { BundleStep } from './selfServedBundleBuilderRules';

interface Props {
  bundle: SelfServedBundle;
  bundleConfig: SelfServedBundleConfig;
  renderItem: (item: BundleItem, stepIndex: number) => ReactElement;
  onSelectFromList: (stepIndex: number) => void;
}

const getKey = ({ product }: BundleItem) => product.id;

/** The overview's list: a section for each step, with its chosen items and the way to its products. */
export function BundleSections({ bundle, bundleConfig, renderItem, onSelectFromList }: Props) {
  const { steps, promoSavings, promoDescription } = bundleConfig;
  const sections = useMemo(
    () => steps.map((step, stepIndex) => ({ step, stepIndex, data: bundle[stepIndex] ?? [] })),
    [steps, bundle],
  );
  return (
    <SectionList
      sections={sections}
      keyExtractor={getKey}
      // A section's title and button count as rows, so the default of 10 would end above the fold.
      initialNumToRender={16}
      stickySectionHeadersEnabled={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.content}
      ListHeaderComponent={
        <SelfServedBundleBuilderPromoInfo
          isMainScreen
          promoSavings={promoSavings}
          promoDescription={promoDescription}
        />
      }
      renderSectionHeader={({ section }) => <StepTitle step={section.step} />}
      renderItem={({ item, section }) => renderItem(item, section.stepIndex)}
      renderSectionFooter={({ section: { step, stepIndex, data } }) =>
        step.multipleSelect || data.length === 0 ? (
          <SelectFromListButton stepTitle={step.stepTitle} onPress={() => onSelectFromList(stepIndex)} />
        ) : null
      }
      ListFooterComponent={
        steps.some(({ skippable }) => !skippable) ? <RequiredStepsInfo style={styles.requiredNote} /> : null
      }
    />
  );
}

function StepTitle({ step: { stepTitle, skippable } }: { step: BundleStep }) {
  if (!stepTitle && skippable) return null;
  return (
    <ScaledText accessibilityRole="header" style={styles.title}>
      {stepTitle}
      {!skippable && <ScaledText style={styles.star}>*</ScaledText>}
    </ScaledText>
  );
}

const SelectFromListButton = ({ stepTitle, onPress }: { stepTitle?: string; onPress: () => void }) => (
  <Touchable
    accessibilityLabel={stepTitle ? `Select From List, ${stepTitle}` : 'Select From List'}
    onPress={onPress}
    style={styles.select}
  >
    <View style={styles.circle}>
      <Icon Image={PlusIcon} imageSize={scale(18)} />
    </View>
    <ScaledText style={styles.selectLabel}>Select From List</ScaledText>
  </Touchable>
);

const styles = StyleSheet.create({
  content: { paddingVertical: scale(16) },
  title: { ...typography.headline, marginHorizontal: scale(16), marginVertical: scale(8) },
  star: { ...typography.headline, color: palette.darkRed },
  select: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(12),
    marginHorizontal: scale(16),
    marginBottom: scale(12),
    padding: scale(12),
    borderWidth: 1,
    borderColor: palette.grayer,
    borderRadius: scale(8),
    backgroundColor: palette.pure,
  },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(32),
    height: scale(32),
    borderRadius: scale(16),
    backgroundColor: palette.orvaneYellow,
  },
  selectLabel: { ...typography.bodyDemi, flex: 1 },
  requiredNote: { marginHorizontal: scale(16) },
});
