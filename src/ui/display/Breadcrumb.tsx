import { Fragment, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { CenteredButton } from '../controls/CenteredButton';
import { Icon } from '../controls/Icon';
import { GrayChevronRightIcon } from '../icons/commonIcons';

const iconSize = scale(16);

export type BreadcrumbItem = {
  label?: string;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  icon?: ReactElement;
  onPress?: () => void;
  disabled?: boolean;
};

interface Props {
  items: BreadcrumbItem[];
  disableBreadcrumb?: boolean;
}

/** The steps that led to this screen; pressing one goes back to it. */
export function Breadcrumb({ items, disableBreadcrumb = false }: Props) {
  return (
    <View style={styles.row}>
      {items.map(
        ({ label, accessibilityLabel = label, accessibilityHint, icon, onPress, disabled }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a step is its place in the row
          <Fragment key={index}>
            {index > 0 && (
              <View>
                <Icon Image={GrayChevronRightIcon} imageSize={iconSize} />
              </View>
            )}
            <CenteredButton
              accessibilityLabel={accessibilityLabel}
              accessibilityHint={accessibilityHint}
              onPress={onPress}
              disabled={disableBreadcrumb || disabled}
              style={styles.item}
            >
              {icon && <View style={styles.icon}>{icon}</View>}
              {label && (
                <ScaledText numberOfLines={1} style={styles.label}>
                  {label}
                </ScaledText>
              )}
            </CenteredButton>
          </Fragment>
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: scale(32) },
  // The labels shrink when they don't all fit.
  item: { flexDirection: 'row', flexShrink: 1 },
  icon: { marginRight: scale(8) },
  label: {
    ...typography.captionDemi,
    flexShrink: 1,
    maxWidth: scale(120),
    marginHorizontal: scale(8),
    lineHeight: scale(20),
  },
});
