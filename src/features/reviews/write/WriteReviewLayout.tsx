import type { ReactNode, Ref } from 'react';
import { type ScrollView, StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { SubmitButton } from '@/ui/forms/SubmitButton';
import { TitledScreen } from '../common/TitledScreen';

interface Props {
  ref?: Ref<ScrollView>;
  productName: string;
  /** Without it "Submit" is disabled. */
  onSubmit?: () => void;
  isSubmitting?: boolean;
  children?: ReactNode;
}

export const WriteReviewLayout = ({ ref, productName, onSubmit, isSubmitting = false, children }: Props) => (
  <TitledScreen
    ref={ref}
    withScrollView
    title="Write a Review"
    footer={
      <SubmitButton
        handleSubmit={() => onSubmit?.()}
        disabled={!onSubmit || isSubmitting}
        isLoading={isSubmitting}
      >
        Submit
      </SubmitButton>
    }
  >
    <ScaledText style={styles.productName}>{productName}</ScaledText>
    {children}
  </TitledScreen>
);

const styles = StyleSheet.create({
  productName: {
    ...typography.bodyDemi,
    marginBottom: scale(20),
    textAlign: 'center',
    textDecorationLine: 'underline',
    color: palette.lightBlue,
  },
});
