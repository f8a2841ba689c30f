import { typography } from '@/ui/base/typography';
import { FooterButton } from '@/ui/controls/FooterButton';
import { trackRefinement } from './refinementAnalytics';

export function RefinementFooter({ onSubmit, disabled }: { onSubmit: () => void; disabled?: boolean }) {
  const submit = () => {
    trackRefinement('view results', 'click');
    onSubmit();
  };
  return (
    <FooterButton
      label="View Results"
      accessibilityLabel="View Results Button"
      disabled={disabled}
      onPress={submit}
      textStyle={typography.labelDemi}
    />
  );
}
