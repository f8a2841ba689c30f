import { StyleSheet } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { typography } from '../base/typography';

export const styles = StyleSheet.create({
  suggestion: { ...typography.body, fontWeight: FontWeight.Book },
});
