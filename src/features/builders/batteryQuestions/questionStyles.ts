import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';

export const questionStyles = StyleSheet.create({
  questionList: { paddingTop: scale(16) },
  content: { paddingHorizontal: scale(16) },
  required: { marginBottom: scale(8) },
});
