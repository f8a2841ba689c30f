import { useEffect, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { BatteryQuestionnaireResponse } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { FontWeight } from '@/ui/base/fontFaces';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { commonStyles } from '@/ui/display/commonStyles';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { isRequired, zipCodeInStateValidator } from '@/ui/validation/formValidators';
import { BatteryRecommenderFooter } from '../battery/BatteryRecommenderFooter';
import { BatteryRecommenderHeader } from '../battery/BatteryRecommenderHeader';
import { BatteryRecommenderProgressBar } from '../battery/BatteryRecommenderProgressBar';
import { QuestionInfoButton } from './QuestionLine';
import { QuestionsInfoModal, useQuestionsInfo } from './QuestionsInfoModal';
import { questionStyles } from './questionStyles';
import { SingleChoiceQuestion } from './SingleChoiceQuestion';
import { useUserZip } from './useUserZip';

const ZIP_QUESTION = 'What is your zip code?';
const ZIP_INFO =
  'Climate conditions where you live may demand more from a battery which can impact its performance and life.';

const zipCodeChecks = [isRequired('ZIP code'), zipCodeInStateValidator()];

/** Step 1 of the questionnaire: the ZIP code and the driving habits. Everything is required. */
export function BatteryRecommenderPrimaryQuestionnaire() {
  const { vehicle, questionnaire } = useRouteParams('BatteryRecommenderPrimaryQuestionnaire');
  const [primary, setPrimary] = useState<BatteryQuestionnaireResponse['primary']>({});
  const { showInfo, infoModal } = useQuestionsInfo();
  const { form, useField, onSubmit } = useForm({ zipCode: '' });
  const zipField = useField('zipCode', zipCodeChecks);

  const userZip = useUserZip();
  const prefill = useStableCallback((zipCode: string) => {
    if (zipCode && !zipField.touched) zipField.setValue(zipCode);
  });
  useEffect(() => prefill(userZip), [userZip]);

  const setAnswer = (name: string, value: string) => {
    // An iPhone's number pad has no key that closes it.
    Keyboard.dismiss();
    setPrimary((answers) => ({ ...answers, [name]: value }));
  };
  const goOn = () =>
    onSubmit(({ zipCode }) =>
      NavigationService.navigate(
        Routes.BatteryRecommenderSecondaryQuestionnaire({
          vehicle,
          questionnaire,
          questionnaireResponse: { zipCode, primary, secondary: {} },
        }),
      ),
    );
  const questions = questionnaire.primary;
  const isComplete = form.isValid && questions.every(({ name }) => primary[name] !== undefined);

  return (
    <ScreenLayout
      header={<BatteryRecommenderHeader />}
      footer={<BatteryRecommenderFooter disabled={!isComplete} onPress={goOn} />}
      style={{ container: commonStyles.pureBackground }}
    >
      <BatteryRecommenderProgressBar steps={2} currentStep={1} />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[questionStyles.questionList, questionStyles.content]}
      >
        <TextField
          field={zipField}
          label={ZIP_QUESTION}
          labelStyles={styles.zipLabel}
          labelIcon={
            <QuestionInfoButton question={ZIP_QUESTION} onPress={() => showInfo(ZIP_QUESTION, ZIP_INFO)} />
          }
          isRequired
          placeholder="Enter Zip"
          keyboardType="number-pad"
          autoComplete="postal-code"
          textContentType="postalCode"
          noMarginBottom
        />
        <View style={styles.questions}>
          {questions.map((question, index) => (
            <SingleChoiceQuestion
              key={question.name}
              question={question}
              selectedAnswerValue={primary[question.name]}
              onAnswerChanged={({ value }) => setAnswer(question.name, value)}
              onInfoIconClick={showInfo}
              isLast={index === questions.length - 1}
            />
          ))}
        </View>
        <RequiredStepsInfo style={questionStyles.required} />
      </ScrollView>
      <QuestionsInfoModal {...infoModal} />
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  zipLabel: { ...typography.body, marginVertical: 0, fontWeight: FontWeight.Book },
  questions: { marginTop: scale(16) },
});
