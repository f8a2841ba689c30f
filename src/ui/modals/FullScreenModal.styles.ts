import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';

export const backdropColor = palette.pure;

export const styles = StyleSheet.create({ modal: { margin: 0, backgroundColor: backdropColor } });
