import type { VehicleSpecAttributes } from '@client/contract/vehicles/vehicle';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import { DarkQuestionIcon } from '@/ui/icons/vehicleIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { AttributeHelpMessage, AttributeItemHelpMessage } from './AttributeHelpMessage';
import type { AttributeOption } from './useAttributeCascade';
import { VehicleDetailsAttributeItem } from './VehicleDetailsAttributeItem';

interface Props {
  attributes: readonly VehicleSpecAttributes[];
  optionsByKey: ReadonlyMap<string, readonly AttributeOption[]>;
  removedAttributes: readonly string[];
  choose: (attribute: VehicleSpecAttributes, option: AttributeOption) => void;
  clear: (attribute: VehicleSpecAttributes) => void;
}

/** Lists the vehicle's attributes beyond its engine, each of which can be changed or cleared. */
export function ConfigurationSpecifics({
  attributes,
  optionsByKey,
  removedAttributes,
  choose,
  clear,
}: Props) {
  const [isHelpShown, setIsHelpShown] = useState(false);
  const [isItemHelpShown, setIsItemHelpShown] = useState(false);
  return (
    <View>
      <View style={styles.heading}>
        <ScaledText accessibilityRole="header" style={styles.title}>
          Configuration Specifics
        </ScaledText>
        <TextButton
          onPress={() => setIsHelpShown(true)}
          hitSlop={generateHitSlop(scale(12))}
          style={styles.help}
        >
          <ScaledText style={styles.helpText}>Need Help</ScaledText>
          <Icon Image={DarkQuestionIcon} imageSize={scale(16)} />
        </TextButton>
      </View>
      {attributes.map((attribute) => (
        <VehicleDetailsAttributeItem
          key={attribute.attributeName}
          attribute={attribute}
          options={optionsByKey.get(attribute.attributeName)}
          wasRemoved={removedAttributes.includes(attribute.attributeName)}
          onClick={() => setIsItemHelpShown(true)}
          onEdit={(option) => choose(attribute, option)}
          onClear={() => clear(attribute)}
        />
      ))}
      <InformativeModal
        isVisible={isHelpShown}
        accessibilityLabel="Configuration Specifics"
        HeaderIcon={DarkQuestionIcon}
        message={<AttributeHelpMessage />}
        onClose={() => setIsHelpShown(false)}
      />
      <InformativeModal
        isVisible={isItemHelpShown}
        accessibilityLabel="Configuration Specifics"
        HeaderIcon={DarkQuestionIcon}
        message={<AttributeItemHelpMessage />}
        onClose={() => setIsItemHelpShown(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: scale(8),
    paddingTop: scale(24),
    paddingBottom: scale(12),
  },
  title: typography.bodyBold,
  help: { flexDirection: 'row', alignItems: 'center', gap: scale(4) },
  helpText: { ...typography.small, textDecorationLine: 'underline' },
});
