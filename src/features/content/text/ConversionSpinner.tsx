import { StyleSheet } from 'react-native';
import { ownSize } from '@/ui/base/ownSize';
import { scale } from '@/ui/base/scale';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';

/** Takes the place of a text while its markdown is converted. */
export const ConversionSpinner = () => <LoadingIndicator visible style={styles.spinner} />;

const styles = StyleSheet.create({ spinner: { ...ownSize, marginTop: scale(8) } });
