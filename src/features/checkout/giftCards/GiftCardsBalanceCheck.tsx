import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useTask } from '@/core/streams/useTask';
import { getAccessibilityLabelForPrice } from '@/core/texts/accessibilityUtils';
import { convertCurrencyToString, DollarSignPosition } from '@/core/texts/convertCurrencyToString';
import { useIsKeyboardShown } from '@/platform/system/useIsKeyboardShown';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale, shadow } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { CenteredButton } from '@/ui/controls/CenteredButton';
import { Icon } from '@/ui/controls/Icon';
import { commonStyles } from '@/ui/display/commonStyles';
import { GiftCardIcon } from '@/ui/icons/accountIcons';
import { DarkCartIcon } from '@/ui/icons/checkoutFormIcons';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { GiftCardError } from './GiftCardError';
import { GiftCardsForm } from './GiftCardsForm';
import { constructErrorMessage, type GiftCardValues } from './giftCardUtils';

const mainIconSize = scale(32);
const cartIconSize = scale(24);

const getBalanceLabel = (balance: number | undefined) =>
  balance === undefined
    ? { text: '$---.--', spoken: 'no data' }
    : {
        text: convertCurrencyToString(balance, DollarSignPosition.INFIX),
        spoken: getAccessibilityLabelForPrice(balance),
      };

/** The screen on which anybody can ask what is left on a gift card. */
export function GiftCardsBalanceCheck() {
  const { cardNumber } = useRouteParams('GiftCardsBalanceCheck');
  const [balance, setBalance] = useState<number | undefined>(undefined);
  const [errorMessage, setErrorMessage] = useState<string>();
  const [run, isLoading] = useTask();
  const isKeyboardShown = useIsKeyboardShown();

  const check = (card: GiftCardValues) => {
    Keyboard.dismiss();
    setErrorMessage(undefined);
    run(() => APIClient.giftCard.checkBalance(card), {
      next: (response) => setBalance(response.balance),
      error: (error) => {
        logger.error('Error checking gift card balance', error);
        setBalance(undefined);
        setErrorMessage(constructErrorMessage(error));
      },
    });
  };

  const { text, spoken } = getBalanceLabel(balance);
  useAnnouncement(balance === undefined ? undefined : `Total Remaining Balance ${spoken}`);
  return (
    <ScreenLayout
      withScrollView
      style={{
        container: commonStyles.pureBackground,
        scrollViewContent: [styles.content, !!balance && styles.aboveShopNow],
      }}
      header={<CustomHeader title="Gift Cards" centerTitle titleStyle={typography.bodyBold} />}
      footer={!!balance && !isKeyboardShown && <ShopNowButton />}
    >
      <View style={styles.head}>
        <Icon Image={GiftCardIcon} imageSize={mainIconSize} />
        <ScaledText accessibilityRole="header" style={styles.title}>
          Check Gift Card Balance
        </ScaledText>
        <ScaledText style={typography.caption}>Total Remaining Balance</ScaledText>
        <ScaledText
          accessibilityLabel={spoken}
          style={[styles.balance, balance === undefined && styles.unknown]}
        >
          {text}
        </ScaledText>
      </View>
      {errorMessage && (
        <GiftCardError errorMessage={errorMessage} showContactUsLink containerStyle={styles.error} />
      )}
      <GiftCardsForm
        cardNumber={cardNumber}
        isLoading={isLoading}
        hasExternalError={!!errorMessage}
        submitButtonLabel="Check Balance"
        submit={check}
        giftCardNumberStyle={styles.number}
      />
    </ScreenLayout>
  );
}

function ShopNowButton() {
  return (
    <CenteredButton onPress={() => NavigationService.navigate(Routes.Home())} style={styles.shopNow}>
      <Icon Image={DarkCartIcon} imageSize={cartIconSize} />
      <ScaledText style={styles.shopNowText}>Shop Now</ScaledText>
    </CenteredButton>
  );
}

const styles = StyleSheet.create({
  content: { padding: scale(16) },
  aboveShopNow: { paddingBottom: scale(96) },
  head: { alignItems: 'center', marginTop: scale(16) },
  title: {
    ...typography.title,
    marginTop: scale(8),
    marginBottom: scale(24),
    fontSize: scaleFont(22),
    textAlign: 'center',
  },
  balance: { fontSize: scaleFont(36), fontWeight: FontWeight.Bold, color: palette.black },
  // Keeps the dashes apart.
  unknown: { color: palette.lighterVoid, letterSpacing: scale(3) },
  error: { marginTop: scale(16), marginBottom: 0 },
  number: { marginTop: scale(24) },
  shopNow: {
    ...shadow,
    position: 'absolute',
    right: scale(24),
    bottom: scale(36),
    flexDirection: 'row',
    minWidth: scale(145),
    minHeight: scale(44),
    paddingHorizontal: scale(16),
    borderRadius: scale(24),
    backgroundColor: palette.orvaneYellow,
  },
  shopNowText: { ...typography.labelDemi, marginLeft: scale(9), color: palette.black },
});
