import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { Divider } from '@/ui/display/Divider';

/** The line between two sections of a product's details. */
export const SectionDivider = () => <Divider style={styles.divider} />;

/** Spaces a row of product cards, which brings its own line and a margin above its title, like a section. */
export const carouselSpacing = { marginTop: -scale(8), marginBottom: scale(20) };

const styles = StyleSheet.create({
  divider: { marginVertical: scale(20) },
});
