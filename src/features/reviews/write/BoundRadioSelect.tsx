import type { Choices } from '@client/contract/catalog/review';
import { useController } from 'react-hook-form';
import { ChoiceButton } from '../common/ChoiceButton';
import { FieldFrame, type FieldFrameProps } from './FieldFrame';

export type SelectProps = FieldFrameProps & { id: string; choices: readonly Choices[] };

/** A choice of one. The form value is the id of the choice. */
export function BoundRadioSelect({ id, choices, ...frame }: SelectProps) {
  const { field } = useController({ name: id });
  return (
    <FieldFrame {...frame} role="radiogroup">
      {choices.map((choice) => (
        <ChoiceButton
          key={choice.id}
          shape="block"
          label={choice.value}
          checked={choice.id === field.value}
          onPress={() => field.onChange(choice.id)}
        />
      ))}
    </FieldFrame>
  );
}
