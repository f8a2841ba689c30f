import type { PromoCode } from '@client/contract/commerce/cart';
import { memo, useRef, useState } from 'react';
import { Keyboard, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useCleanup } from '@/core/streams/useCleanup';
import { isAboutRequest } from '@/core/texts/extractErrorMessage';
import { CartService } from '@/core/thunks/CartService';
import { ToastService } from '@/core/toasts/ToastService';
import type { UpdateGate } from '@/features/fulfillment/common/UpdateGate';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { ScaledTextInput } from '@/ui/forms/ScaledTextInput';
import { AddOnYellowIcon } from '@/ui/icons/cartLineIcons';
import { trackCartEvent } from '../common/cartAnalytics';
import { cartCardFrame } from '../items/cartCardFrame';
import { cancelPromotion } from './cancelPromotion';
import { PromoCodeCard } from './PromoCodeCard';
import { PromoCodeTray } from './PromoCodeTray';

interface Props {
  /** Every code on the order, active or not. */
  promoCodes: readonly PromoCode[];
  onUpdateInitiated: UpdateGate;
  style?: StyleProp<ViewStyle>;
}

/** Where the shopper types, picks and removes promotion codes. */
export const CartPromoCodePanel = memo(function CartPromoCodePanel({
  promoCodes,
  onUpdateInitiated,
  style,
}: Props) {
  const [text, setText] = useState('');
  const [errorText, setErrorText] = useState('');
  const [isTrayOpen, setIsTrayOpen] = useState(false);
  // Not `useTask`, which would drop a second code while the first is on its way: the client queues them.
  const cleanup = useCleanup();
  // The same code again would be refused as a duplicate, as if it had not been accepted.
  const running = useRef(new Set<string>());

  const apply = (action: string, code: string, onApplied?: () => void) => {
    if (running.current.has(code)) return;
    running.current.add(code);
    trackCartEvent(action, code);
    setErrorText('');
    const request = CartService.applyCode(code, { promoCodeToTrack: code }).subscribe({
      next: () => onApplied?.(),
      error: (error: Error) => {
        // Without a reason, nothing is known against the code.
        if (isAboutRequest(error)) ToastService.showErrorToast(error);
        else setErrorText(error.message);
      },
    });
    request.add(() => running.current.delete(code));
    cleanup.add(request);
  };
  const applyTyped = () =>
    onUpdateInitiated(() => {
      // By the time it is accepted, the next code may have been typed.
      apply('enter promo code', text, () => setText((current) => (current === text ? '' : current)));
      Keyboard.dismiss();
    });
  const applyOffer = (code: string) => onUpdateInitiated(() => apply('add promo code', code));
  const remove = (code: string) =>
    onUpdateInitiated(() => {
      trackCartEvent('remove promo code', code);
      setErrorText('');
      cancelPromotion(code);
    });

  return (
    <View>
      <ScaledText accessibilityRole="header" style={styles.title}>
        Promo Code & Reward
      </ScaledText>
      <View style={[styles.card, style]}>
        <ScaledTextInput
          accessibilityLabel="Promo Code Input"
          placeholder="Enter Code"
          value={text}
          onChangeText={setText}
          onSubmitEditing={applyTyped}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="done"
          privacy="mask"
          style={styles.input}
          rightActionComponent={
            <IconButton
              accessibilityLabel="Promo Code Tray Open"
              onPress={() => setIsTrayOpen(true)}
              hitSlop={generateHitSlop(scale(10))}
              Icon={<Icon Image={AddOnYellowIcon} imageSize={scale(28)} />}
            />
          }
        />
        {!!errorText && <Refusal reason={errorText} />}
        {promoCodes.map((promoCode) => (
          <PromoCodeCard
            key={promoCode.code}
            promoCode={promoCode}
            onRemovePromoCode={() => remove(promoCode.code)}
          />
        ))}
      </View>
      <PromoCodeTray
        isVisible={isTrayOpen}
        hideTray={() => setIsTrayOpen(false)}
        promoCodes={promoCodes}
        applyPromoCode={applyOffer}
        removePromoCode={remove}
      />
    </View>
  );
});

function Refusal({ reason }: { reason: string }) {
  const title = 'Invalid promo code!';
  const announced = useAnnouncement(`${title} ${reason}`);
  return (
    <View {...announced} style={styles.refusal}>
      <ScaledText style={styles.refusalTitle}>{title}</ScaledText>
      <ScaledText style={typography.small}>{reason}</ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { ...typography.subtitle, marginHorizontal: scale(16), marginBottom: scale(8) },
  card: { ...cartCardFrame, padding: scale(12) },
  input: {
    ...typography.label,
    minHeight: scale(48),
    paddingLeft: scale(12),
    paddingRight: scale(48),
    borderWidth: 1,
    borderColor: palette.grayer,
    borderRadius: scale(8),
  },
  refusal: {
    marginTop: scale(12),
    padding: scale(12),
    borderRadius: scale(8),
    backgroundColor: palette.lightGray,
  },
  refusalTitle: { ...typography.smallDemi, color: palette.orvaneRed },
});
