import { useController } from 'react-hook-form';
import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { Stars } from '@/ui/display/Stars';
import { FieldFrame } from './FieldFrame';

/** A rating to give. Pressing the current one clears it. */
export function StarsField({ id, ...frame }: { id: string; label?: string; isRequired?: boolean }) {
  const { field } = useController({ name: id });
  return (
    <FieldFrame {...frame} optionalMarker="">
      <Stars
        rating={field.value || 0}
        starSize={scale(30)}
        onPress={field.onChange}
        containerStyle={styles.stars}
        buttonStyle={styles.star}
      />
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  stars: { height: 'auto', marginLeft: -scale(6) },
  star: { marginHorizontal: 0, padding: scale(6) },
});
