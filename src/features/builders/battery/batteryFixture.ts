import type {
  BatteryRecommendation,
  BatteryRecommendationQuestions,
} from '@client/contract/catalog/recommendation';

export const recommendationOf = (
  partSKU: string,
  fields: Partial<BatteryRecommendation> = {},
): BatteryRecommendation => ({
  partSKU,
  partNumber: `P-${partSKU}`,
  reasonCodes: [`Reason for ${partSKU}`],
  originalEquipmentGroup: '35',
  coldCrankingAmps: '640 A',
  isAuxiliary: false,
  ...fields,
});

export const questionnaire: BatteryRecommendationQuestions = {
  primary: [
    {
      name: 'avgDistance',
      title: [{ label: 'How many ' }, { label: 'miles', style: 'bold' }, { label: ' a day?' }],
      info: 'Long drives charge best.',
      answers: [
        { label: 'Few', value: '0-15' },
        { label: 'Many', value: '45+' },
      ],
    },
    {
      name: 'idle',
      title: [{ label: 'Parked for weeks?' }],
      info: 'Clocks draw power.',
      answers: [{ label: 'Yes', value: 'Yes' }],
    },
  ],
  secondary: [
    {
      name: 'features',
      title: 'Any of these?',
      subtitle: 'Choose all',
      info: 'They draw power.',
      checkboxes: [
        { key: 'startStop', title: 'Start-stop', subtitle: 'at red lights' },
        { key: 'winchOrSnowPlow', title: 'Winch', subtitle: 'or plow' },
      ],
    },
    { name: 'other', title: 'Anything else?', subtitle: 'Optional', info: '', checkboxes: [] },
  ],
};
