import type { WalletCard } from '@client/contract/commerce/wallet';
import { StyleSheet, View } from 'react-native';
import { readBySymbols } from '@/core/texts/accessibilityUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { getRadioIcon } from '@/ui/controls/getRadioIcon';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { RadioButton } from '@/ui/controls/RadioButton';
import { PenIcon, TrashCanIcon } from '@/ui/icons/fulfillmentIcons';
import {
  formatCardExpirationDate,
  formatExpirationDateMM,
  formatExpirationDateMMMM,
  isCardExpired,
} from '@/ui/validation/cardFormatters';
import { getCreditCardIcon } from '../common/creditCardIcons';
import { MAXIMUM_WALLET_CARDS_COUNT } from './walletCards';

const constructCreditCardAccessibilityLabel = (index: number) =>
  `Card ${index + 1} of ${MAXIMUM_WALLET_CARDS_COUNT}`;

const constructExpirationDateAccessibilityLabel = (month: number, year: number) =>
  `Expiration Date: ${formatExpirationDateMMMM(month, year)}`;

interface Props {
  card: WalletCard;
  index: number;
  onSelect: () => void;
  onEdit: () => void;
  /** Takes the place of `onEdit` for an expired card. */
  onDelete: () => void;
}

/** One card of the wallet. */
export function SavedCreditCard({ card, index, onSelect, onEdit, onDelete }: Props) {
  const expiry = formatCardExpirationDate(card.expirationDate);
  const { expireMonth, expireYear } = expiry;
  const isExpired = isCardExpired(expiry);
  const lastDigits = card.maskedPan.slice(-4);
  const ending = `ending in ${readBySymbols(lastDigits)}`;
  return (
    <PrivacyWrapper privacy="mask" containerStyle={styles.card}>
      <ScaledText accessibilityLabel={constructCreditCardAccessibilityLabel(index)} style={styles.position}>
        {`${index + 1}/${MAXIMUM_WALLET_CARDS_COUNT} ${card.isDefault ? '(Default)' : ''}`}
      </ScaledText>
      {!!card.nickName && (
        <ScaledText aria-disabled={isExpired} style={[styles.nickName, isExpired && styles.faded]}>
          {card.nickName}
        </ScaledText>
      )}
      <View style={styles.row}>
        <RadioButton
          checked={card.isDefault}
          disabled={isExpired}
          onPress={onSelect}
          label={lastDigits}
          accessibilityLabel={`Credit card ${ending}`}
          LabelIcon={
            <View style={styles.brand}>
              <Icon
                Image={getCreditCardIcon(card.cardType, isExpired)}
                imageWidth={scale(34)}
                imageHeight={scale(24)}
              />
            </View>
          }
          getIcon={getRadioIcon}
          iconSize={scale(22)}
          buttonStyle={styles.radio}
          textStyle={isExpired && styles.faded}
        />
        <IconButton
          Icon={<Icon Image={isExpired ? TrashCanIcon : PenIcon} imageSize={scale(16)} />}
          onPress={isExpired ? onDelete : onEdit}
          hitSlop={penIconHitSlop}
          accessibilityLabel="Edit Card"
          accessibilityHint={isExpired ? `Deletes the expired card ${ending}` : `Card ${ending}`}
          style={styles.action}
        />
      </View>
      <ScaledText
        accessibilityLabel={constructExpirationDateAccessibilityLabel(expireMonth, expireYear)}
        style={[styles.expiry, isExpired && styles.expired]}
      >
        Expiration Date: {formatExpirationDateMM(expireMonth, expireYear)}
      </ScaledText>
    </PrivacyWrapper>
  );
}

const penIconHitSlop = generateHitSlop(scale(12));
const besideRadio = { marginLeft: scale(54), marginRight: scale(17) };

const styles = StyleSheet.create({
  card: { paddingVertical: scale(12) },
  position: { ...typography.caption, ...besideRadio, color: palette.mediumVoid },
  nickName: { ...typography.smallDemi, ...besideRadio, color: palette.black },
  row: { flexDirection: 'row', alignItems: 'center' },
  radio: { paddingVertical: scale(10), paddingLeft: scale(17) },
  brand: { marginLeft: scale(7), marginRight: scale(10) },
  action: { marginRight: scale(15), padding: scale(4) },
  expiry: { ...typography.small, ...besideRadio, fontWeight: FontWeight.Book, color: palette.black },
  faded: { color: palette.darkGray },
  expired: { color: palette.orvaneRed },
});
