import type { ShipMode } from '@client/contract/commerce/cart';
import { useSelector } from 'react-redux';
import { getFreeShippingThreshold } from '@/core/store/cart';
import { convertCurrencyToString, DollarSignPosition } from '@/core/texts/convertCurrencyToString';
import { defaultShipToHomeLabel } from '../common/fulfillmentUtils';
import { constructTimeLabel, getStandardDeliverySubText } from './deliveryTexts';
import { ChoiceText, MethodChoice } from './MethodChoice';

interface Props {
  isShippable: boolean;
  shipModes?: ShipMode[];
  /** Home shipping is the selected method. */
  selected: boolean;
  selectedModeId?: string;
  isUpdatingItems: boolean;
  onPress: (modeId?: string) => void;
}

/** One choice for each ship mode, or a plain one for a section that has no ship modes or can't be shipped. */
export function StandardDeliveryChoices({
  isShippable,
  shipModes,
  selected,
  selectedModeId,
  isUpdatingItems,
  onPress,
}: Props) {
  const freeFrom = useSelector(getFreeShippingThreshold)?.amount;

  if (isShippable && shipModes?.length) {
    return shipModes.map((mode) => (
      <StandardDeliveryOption
        key={mode.modeId}
        shippingMode={mode}
        selected={selected && mode.modeId === selectedModeId}
        onPress={() => onPress(mode.modeId)}
      />
    ));
  }
  return (
    <MethodChoice
      label={defaultShipToHomeLabel}
      selected={selected}
      disabled={isUpdatingItems || !isShippable}
      isUnavailable={!isShippable}
      onPress={() => onPress()}
    >
      {isShippable ? (
        !!freeFrom && <ChoiceText text={getStandardDeliverySubText(freeFrom)} />
      ) : (
        <ChoiceText isError text="Home Delivery unavailable" />
      )}
    </MethodChoice>
  );
}

type StandardDeliveryOptionProps = { shippingMode: ShipMode; selected: boolean; onPress: () => void };

function StandardDeliveryOption({ shippingMode, selected, onPress }: StandardDeliveryOptionProps) {
  const { displayText, amount, shipsIn, arrivesIn } = shippingMode;
  const price = convertCurrencyToString(amount, DollarSignPosition.INFIX, true);
  return (
    <MethodChoice label={`${displayText} -\u00a0${price}`} selected={selected} onPress={onPress}>
      <ChoiceText
        isSmall
        text={`Ships within ${constructTimeLabel(shipsIn)}, arrives in ${constructTimeLabel(arrivesIn)}`}
      />
    </MethodChoice>
  );
}
