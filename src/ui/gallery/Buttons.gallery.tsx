import { View } from 'react-native';
import { palette } from '../base/palette';
import { ActionButton } from '../controls/ActionButton';
import { Checkbox } from '../controls/Checkbox';
import { CheckboxWithLabel } from '../controls/CheckboxWithLabel';
import { CloseButton } from '../controls/CloseButton';
import { Icon } from '../controls/Icon';
import { IconButton } from '../controls/IconButton';
import { ShareIcon } from '../controls/ShareIcon';
import { TextButton } from '../controls/TextButton';
import { CloseIcon, EyeIcon } from '../icons/commonIcons';
import { Shelf } from './Shelf';

const colors = ['primary', 'secondary', 'diminished', 'danger', 'error'] as const;
const row = { flexDirection: 'row', alignItems: 'center', gap: 16 } as const;

export function Buttons() {
  return (
    <>
      <Shelf title="ActionButton: colours">
        {colors.map((color) => (
          <ActionButton key={color} color={color}>
            Add to cart
          </ActionButton>
        ))}
      </Shelf>
      <Shelf title="ActionButton: disabled, loading, both, long">
        <ActionButton disabled>Add to cart</ActionButton>
        <ActionButton isLoading>Placing your order</ActionButton>
        <ActionButton isLoading disabled>
          Placing your order
        </ActionButton>
        <ActionButton isLoading>
          Pick up all of the items in your cart at the store on Independence Boulevard
        </ActionButton>
      </Shelf>
      <Shelf title="IconButton, TextButton, CloseButton, ShareIcon">
        <View style={row}>
          <IconButton Icon={<Icon Image={EyeIcon} />} accessibilityLabel="Show Password" />
          <IconButton
            Icon={<Icon Image={CloseIcon} color={palette.orvaneRed} />}
            accessibilityLabel="Close"
          />
          <TextButton textStyle={{ fontSize: 16 }}>Change store</TextButton>
          <CloseButton closePage={() => {}} accessibilityLabel="Close" />
          <ShareIcon onPress={() => {}} circleContainer />
          <ShareIcon onPress={() => {}} blackIcon />
        </View>
      </Shelf>
      <Shelf title="Checkbox: empty, selected, disabled">
        <View style={row}>
          <Checkbox accessibilityLabel="Empty" />
          <Checkbox selected accessibilityLabel="Selected" />
          <Checkbox disabled accessibilityLabel="Disabled" />
        </View>
        <CheckboxWithLabel text="Remember this card" selected />
        <CheckboxWithLabel
          isRequired
          text="I agree to receive messages about my orders, my rewards and the deals at my store, as often as there are any"
        />
      </Shelf>
    </>
  );
}
