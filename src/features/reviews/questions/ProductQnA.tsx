import { Keyboard, StyleSheet } from 'react-native';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { Routes } from '@/core/navigation/Routes';
import { ownSize } from '@/ui/base/ownSize';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useForm } from '@/ui/forms/useForm';
import { useNavigateAway } from '@/ui/modals/navigateAway';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { BlockButton } from '../common/BlockButton';
import { QnAListItem } from './QnAListItem';
import { QnASearchField } from './QnASearchField';
import { useQnA } from './useQnA';

const pageSize = 3;

/** The newest questions on a product's details, and the ways to search, list and ask them. */
export function ProductQnA({ productId }: { productId: string }) {
  const canAsk = useFlag(LaunchDarklyFlags.EnableAskAQuestionAndAnswerButtons, false);
  const { isLoading, value: questions, totalItems = 0 } = useQnA({ productId, pageSize });
  const { useField } = useForm({ searchTerm: '' });
  const searchField = useField('searchTerm');

  const navigateAway = useNavigateAway();
  const search = (searchTerm: string) => {
    Keyboard.dismiss();
    navigateAway(Routes.QnA({ productId, searchTerm }));
  };

  if (isLoading) return <LoadingIndicator visible style={styles.spinner} />;

  const hasQuestions = questions.length > 0;
  const hasMore = hasQuestions && totalItems > pageSize;
  return (
    <>
      {hasQuestions ? (
        <QnASearchField
          searchField={searchField}
          onSubmit={search}
          onClearSearch={() => searchField.setValue('')}
        />
      ) : (
        <ScaledText style={typography.small}>No Questions</ScaledText>
      )}
      {questions.map((question, index) => (
        <QnAListItem
          key={question.id}
          productId={productId}
          question={question}
          withQIcon
          withAddAnswerLink={canAsk}
          isLast={index === questions.length - 1}
        />
      ))}
      {hasMore && (
        <BlockButton
          tone="light"
          label={`Show All ${totalItems} Q&A`}
          onPress={() => navigateAway(Routes.QnA({ productId }))}
        />
      )}
      {!hasMore && canAsk && (
        <BlockButton
          tone="dark"
          label="Ask a Question"
          onPress={() => navigateAway(Routes.AskQuestion({ productId }))}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ spinner: { ...ownSize, marginVertical: scale(16) } });
