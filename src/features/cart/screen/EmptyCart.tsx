import type { SavedForLaterItem } from '@client/contract/commerce/savedForLater';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { RecommendationScreen } from '@/features/product/recommendations/RecommendationParams';
import { RecommendationService } from '@/features/product/recommendations/RecommendationService';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { EmptyCartPicture } from '@/ui/icons/cartLineIcons';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';
import { trackCartEvent } from '../common/cartAnalytics';
import { type MoveToCart, SavedForLater } from '../savedForLater/SavedForLater';

interface Props {
  isUserLogged: boolean;
  savedForLaterItems: readonly SavedForLaterItem[];
  addSavedForLaterItemToCart: MoveToCart;
}

const memberPrompt = {
  text: 'Have you tried searching for the parts that you need?',
  button: 'Search for Parts',
  follow: () => {
    trackCartEvent('empty cart', 'search for parts');
    NavigationService.navigate(Routes.Search({}));
  },
};

const guestPrompt = {
  text: 'Do you have items in your cart? Sign in to see.',
  button: 'Sign in',
  follow: () => {
    trackCartEvent('empty cart', 'sign in');
    NavigationService.navigate(Routes.Login({}));
  },
};

function reportVisit() {
  const request = RecommendationService.trackEvent({ screen: RecommendationScreen.EMPTY_CART }).subscribe();
  return () => request.unsubscribe();
}

/** What the cart screen shows while there are no lines. */
export const EmptyCart = memo(function EmptyCart({
  isUserLogged,
  savedForLaterItems,
  addSavedForLaterItemToCart,
}: Props) {
  useScreenFocusEffect(reportVisit);
  const { text, button, follow } = isUserLogged ? memberPrompt : guestPrompt;
  return (
    <View style={styles.page}>
      <View style={styles.prompt}>
        <Icon Image={EmptyCartPicture} imageSize={scale(128)} />
        <ScaledText accessibilityRole="header" style={styles.title}>
          Your Cart is Empty
        </ScaledText>
        <ScaledText style={styles.text}>{text}</ScaledText>
        <ActionButton fullWidth onPress={follow}>
          {button}
        </ActionButton>
      </View>
      {savedForLaterItems.length > 0 && (
        <SavedForLater items={savedForLaterItems} addToCart={addSavedForLaterItemToCart} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center', gap: scale(32), paddingVertical: scale(32) },
  prompt: { alignItems: 'center', paddingHorizontal: scale(16) },
  title: { ...typography.title, marginTop: scale(16), textAlign: 'center' },
  text: { ...typography.body, marginTop: scale(8), marginBottom: scale(24), textAlign: 'center' },
});
