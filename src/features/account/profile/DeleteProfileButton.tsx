import { ScaledText } from '@/ui/base/ScaledText';
import { Touchable } from '@/ui/controls/Touchable';
import { ChevronRight } from '../help/ChevronRight';
import { rowStyles } from './profileStyles';
import { useDeleteProfileSurvey } from './useDeleteProfileSurvey';

export function DeleteProfileButton() {
  const { navigateToDeleteProfileSurvey } = useDeleteProfileSurvey();
  return (
    <Touchable onPress={navigateToDeleteProfileSurvey} style={rowStyles.row}>
      <ScaledText style={rowStyles.title}>Delete Your Account</ScaledText>
      <ChevronRight />
    </Touchable>
  );
}
