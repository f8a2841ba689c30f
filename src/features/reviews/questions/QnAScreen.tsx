import { useState } from 'react';
import { FlatList, Keyboard, StyleSheet, View } from 'react-native';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { ToastService } from '@/core/toasts/ToastService';
import { ScaledText } from '@/ui/base/ScaledText';
import { SectionErrorBoundary } from '@/ui/base/SectionErrorBoundary';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useForm } from '@/ui/forms/useForm';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { TitledScreen } from '../common/TitledScreen';
import { QnAFooter } from './QnAFooter';
import { QnAListItem } from './QnAListItem';
import { QnASearchField } from './QnASearchField';
import { useQnA } from './useQnA';

/** All questions about a product, newest first, with a search. */
export function QnAScreen() {
  const { productId, searchTerm: initialTerm } = useRouteParams('QnA');
  if (!productId) throw new Error('No productId specified in the QnAScreen');

  const canAsk = useFlag<boolean>(LaunchDarklyFlags.EnableAskAQuestionAndAnswerButtons, false);
  const [searchTerm, setSearchTerm] = useState(initialTerm);
  const { useField } = useForm({ searchTerm: initialTerm ?? '' });
  const searchField = useField('searchTerm');
  const {
    isLoading,
    value: questions,
    loadMore,
  } = useQnA({ productId, searchTerm }, ToastService.showErrorToast);

  const search = (term: string) => {
    Keyboard.dismiss();
    setSearchTerm(term);
  };
  const clearSearch = () => {
    setSearchTerm(undefined);
    searchField.setValue('');
  };
  const ask = () => NavigationService.navigate(Routes.AskQuestion({ productId }));

  return (
    <TitledScreen title="Q&A" footer={canAsk && <QnAFooter label="Ask a Question" onPress={ask} />}>
      <View style={styles.search}>
        <QnASearchField searchField={searchField} onSubmit={search} onClearSearch={clearSearch} />
      </View>
      <FlatList
        // A list that was empty doesn't report its end once it holds a first page that is too short to scroll.
        key={String(questions.length > 0)}
        testID="Question List"
        data={questions}
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item, index }) => (
          <SectionErrorBoundary name={`Question ${item.id}`} resetKey={item}>
            <QnAListItem
              productId={productId}
              question={item}
              withAddAnswerLink={canAsk}
              isLast={index === questions.length - 1}
            />
          </SectionErrorBoundary>
        )}
        initialNumToRender={10}
        onEndReached={loadMore}
        onEndReachedThreshold={0.01}
        keyboardShouldPersistTaps="handled"
        ListFooterComponent={
          isLoading || questions.length > 0 ? (
            <View style={styles.spinner}>
              <LoadingIndicator visible={isLoading} />
            </View>
          ) : (
            <NoResults />
          )
        }
        contentContainerStyle={styles.list}
      />
    </TitledScreen>
  );
}

const NoResults = () => (
  <View style={styles.noResults}>
    <ScaledText accessibilityRole="header" style={styles.title}>
      No results but ...
    </ScaledText>
    <ScaledText style={styles.message}>
      You can be the first to ask a new question on the Orvane Auto Parts website. It may be answered within
      48 hours.
    </ScaledText>
  </View>
);

const styles = StyleSheet.create({
  search: { paddingTop: scale(8), paddingHorizontal: scale(16) },
  list: { paddingHorizontal: scale(16) },
  spinner: { height: scale(60) },
  noResults: { gap: scale(8), paddingVertical: scale(24) },
  title: { ...typography.title, textAlign: 'center' },
  message: { ...typography.body, textAlign: 'center' },
});
