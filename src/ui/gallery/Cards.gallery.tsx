import { useState } from 'react';
import { View } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { CardLayout } from '../controls/CardLayout';
import { CardLayoutStyles } from '../controls/CardLayout.styles';
import { CustomSwitch } from '../controls/CustomSwitch';
import { getRadioIcon } from '../controls/getRadioIcon';
import { Icon } from '../controls/Icon';
import { RadioButton } from '../controls/RadioButton';
import { SelectableCardLayout } from '../controls/SelectableCardLayout';
import { SelectLabel } from '../controls/SelectLabel';
import { TouchableBlock } from '../controls/TouchableBlock';
import { CloseIcon, EyeIcon } from '../icons/commonIcons';
import { StarIcon } from '../icons/shopIcons';
import { Shelf } from './Shelf';

const row = { flexDirection: 'row', alignItems: 'center', gap: 16 } as const;

export function Cards() {
  const [isOn, setIsOn] = useState(true);
  const [chosen, setChosen] = useState('Pickup');
  const [selected, setSelected] = useState(0);
  return (
    <>
      <Shelf title="CardLayout: plain, with ribbon">
        <CardLayout>
          <View style={CardLayoutStyles.content}>
            <View style={CardLayoutStyles.header}>
              <ScaledText style={CardLayoutStyles.headerTitle}>My store</ScaledText>
              <SelectLabel isSelected />
            </View>
            <ScaledText>1401 E Independence Blvd, Charlotte</ScaledText>
            <View style={CardLayoutStyles.actionsBar}>
              <View style={[CardLayoutStyles.button, CardLayoutStyles.primaryButton]}>
                <ScaledText style={CardLayoutStyles.buttonText}>Directions</ScaledText>
              </View>
            </View>
          </View>
        </CardLayout>
        <CardLayout
          withRibbon
          ribbonColor={palette.orvaneYellow}
          ribbonBackgroundColor={palette.darkYellow}
          RibbonIcon={<Icon Image={StarIcon} imageSize={14} />}
          onPress={() => {}}
        >
          <View style={[CardLayoutStyles.content, { paddingLeft: 72, height: 72 }]}>
            <ScaledText>Pressable as a whole</ScaledText>
          </View>
        </CardLayout>
      </Shelf>
      <Shelf title="SelectableCardLayout">
        {['2018 Toyota Camry', '2006 Ford F-150'].map((name, index) => (
          <SelectableCardLayout key={name} isSelected={selected === index} onPress={() => setSelected(index)}>
            <View style={[row, { justifyContent: 'space-between', padding: 16 }]}>
              <ScaledText style={{ fontSize: 16 }}>{name}</ScaledText>
              <SelectLabel isSelected={selected === index} />
            </View>
          </SelectableCardLayout>
        ))}
      </Shelf>
      <Shelf title="CustomSwitch">
        <View style={row}>
          <CustomSwitch value={isOn} onValueChange={setIsOn} accessibilityLabel="Filter by Vehicle" />
          <CustomSwitch accessibilityLabel="Off" />
          <CustomSwitch accessibilityLabel="Green" value checkedColor={palette.orvaneGreen} />
        </View>
      </Shelf>
      <Shelf title="RadioButton: two to choose from, disabled, without icon, with other icons">
        {['Pickup', 'Same-day delivery, brought to your door before the evening'].map((label) => (
          <RadioButton
            key={label}
            label={label}
            checked={chosen === label}
            onPress={() => setChosen(label)}
            LabelIcon={
              <View style={{ marginRight: 8 }}>
                <Icon Image={EyeIcon} imageSize={16} />
              </View>
            }
          />
        ))}
        <RadioButton label="Disabled" disabled />
        <RadioButton label="Disabled, checked" disabled checked />
        <RadioButton label="Without icon" withoutIcon />
        <RadioButton label="Other icons" checked getIcon={getRadioIcon} />
      </Shelf>
      <Shelf title="TouchableBlock: normal, loading, disabled, both">
        <View style={{ height: 220, gap: 8 }}>
          <TouchableBlock label="Cancel" rounded Icon={CloseIcon} />
          <TouchableBlock label="Saving" isLoading />
          <TouchableBlock label="Cancel" disabled />
          <TouchableBlock label="Saving" disabled isLoading />
        </View>
      </Shelf>
    </>
  );
}
