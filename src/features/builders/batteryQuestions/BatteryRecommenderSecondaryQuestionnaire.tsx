import type { SecondaryQuestion } from '@client/contract/catalog/recommendation';
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { BatteryQuestionnaireResponse } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { scale } from '@/ui/base/scale';
import { commonStyles } from '@/ui/display/commonStyles';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { BatteryRecommenderFooter } from '../battery/BatteryRecommenderFooter';
import { BatteryRecommenderHeader } from '../battery/BatteryRecommenderHeader';
import { BatteryRecommenderProgressBar } from '../battery/BatteryRecommenderProgressBar';
import { MultipleChoiceQuestion } from './MultipleChoiceQuestion';
import { QuestionsInfoModal, useQuestionsInfo } from './QuestionsInfoModal';
import { questionStyles } from './questionStyles';

const getUntickedAnswers = (questions: SecondaryQuestion[]): BatteryQuestionnaireResponse['secondary'] =>
  Object.fromEntries(
    questions.map(({ name, checkboxes }) => [
      name,
      Object.fromEntries(checkboxes.map(({ key }) => [key, false])),
    ]),
  );

/** Step 2 of the questionnaire: the vehicle's equipment. Everything is optional. */
export function BatteryRecommenderSecondaryQuestionnaire() {
  const { vehicle, questionnaire, questionnaireResponse } = useRouteParams(
    'BatteryRecommenderSecondaryQuestionnaire',
  );
  const [secondary, setSecondary] = useState(() => getUntickedAnswers(questionnaire.secondary));
  const { showInfo, infoModal } = useQuestionsInfo();

  const setAnswer = (name: string, key: string, value: boolean) =>
    setSecondary((answers) => ({ ...answers, [name]: { ...answers[name], [key]: value } }));
  const viewResults = () =>
    NavigationService.navigate(
      Routes.BatteryRecommenderResults({
        vehicle,
        questionnaireResponse: { ...questionnaireResponse, secondary },
      }),
    );

  return (
    <ScreenLayout
      header={<BatteryRecommenderHeader />}
      footer={<BatteryRecommenderFooter label="View Results" onPress={viewResults} />}
      style={{ container: commonStyles.pureBackground }}
    >
      <BatteryRecommenderProgressBar steps={2} currentStep={2} />
      <ScrollView contentContainerStyle={[questionStyles.content, styles.aboveFooter]}>
        {questionnaire.secondary.map((question) => (
          <MultipleChoiceQuestion
            key={question.name}
            question={question}
            selectedAnswerValues={secondary[question.name]}
            onAnswerChanged={({ key }, value) => setAnswer(question.name, key, value)}
            onInfoIconClick={showInfo}
          />
        ))}
      </ScrollView>
      <QuestionsInfoModal {...infoModal} />
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({ aboveFooter: { paddingBottom: scale(16) } });
