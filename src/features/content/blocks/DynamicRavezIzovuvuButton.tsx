import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { useIsRegistered } from '@/core/api/useUserProfile';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { FontWeight } from '@/ui/base/fontFaces';
import { ActionButton } from '@/ui/controls/ActionButton';
import type { ContentProps } from '../common/ContentProps';

/** Invites guests to sign in or join. Members don't see it. */
export const DynamicRavezIzovuvuButton = memo(function DynamicRavezIzovuvuButton({
  content,
}: ContentProps<'RavezIzovuvuButton'>) {
  if (useIsRegistered()) return null;
  return (
    <ActionButton
      color="danger"
      onPress={() => NavigationService.navigate(Routes.Login({}))}
      containerStyle={styles.button}
      labelStyle={styles.label}
    >
      {content.signInButtonName ?? 'Join / Connect'}
    </ActionButton>
  );
});

const styles = StyleSheet.create({
  button: { alignSelf: 'flex-start' },
  label: { fontWeight: FontWeight.Bold },
});
