import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import type { IconImage } from '@/ui/icons/drawIcon';
import { TrayMenuItem } from '@/ui/modals/TrayMenuItem';

export type MenuItem = {
  /** A stable key, since items can be added and removed. */
  key: string;
  /** A text, or an element to render instead. */
  element: ReactNode;
  icon: IconImage;
  onPress?: () => void;
  disabled?: boolean;
};

interface Props {
  items: MenuItem[];
  closeTray: () => void;
}

/** The rows of a tab's tray. A row with an action closes the tray first. */
export const TrayMenu = ({ items, closeTray }: Props) => (
  <ScrollView style={styles.menu} contentContainerStyle={styles.content}>
    {items.map(({ key, onPress, ...item }, index) => (
      <TrayMenuItem
        key={key}
        {...item}
        withDivider={index > 0}
        onPress={
          onPress &&
          (() => {
            closeTray();
            onPress();
          })
        }
      />
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  menu: { flexShrink: 1 },
  content: { paddingHorizontal: scale(6), paddingBottom: scale(12) },
});
