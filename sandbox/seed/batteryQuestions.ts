/*
 * Sets out the questions of a battery recommendation as one constant in the shape of the app's
 * contract. The primary questions each offer a list of answers, while the secondary one offers
 * checkboxes that are told apart by their keys. The answer lists come from two small helpers where
 * label and value follow a pattern, and are written out where they don't. All of it is built once
 * at import, so every importer shares the same objects.
 */
import type { BatteryRecommendationQuestions } from '@client/contract/catalog/recommendation';

/**
 * Only the label gets the unit: '0-20' with 'minutes' gives the label '0-20 minutes' and the value
 * '0-20'. Code that compares answers must use the bare span.
 */
const range = (values: string[], unit: string) =>
  values.map((value) => ({ label: `${value} ${unit}`, value }));
/**
 * The questions 'traffic' and 'idle' hold this very array, so a change to it changes both.
 */
const yesOrNo = [
  { label: 'Yes', value: 'Yes' },
  { label: 'No', value: 'No' },
];

/**
 * A primary title is a list of pieces that read as one sentence, so the spaces at their edges
 * matter: 'How many ', 'minutes', ' do you drive…'. The answers of 'lastReplacement' are spelled
 * out because their values can't be derived from the labels: '2 to 3 years ago' is '3', and not
 * knowing is '0'.
 */
export const batteryQuestions: BatteryRecommendationQuestions = {
  primary: [
    {
      name: 'avgDriveTime',
      title: [
        { label: 'How many ' },
        { label: 'minutes', style: 'bold' },
        { label: ' do you drive on an average day?' },
      ],
      info: 'Short drives don’t give a battery the time to charge again.',
      answers: range(['0-20', '20-40', '40-60', '60+'], 'minutes'),
    },
    {
      name: 'avgDistance',
      title: [
        { label: 'How many ' },
        { label: 'miles', style: 'bold' },
        { label: ' is your average drive or commute?' },
      ],
      info: 'The alternator charges best at highway speed.',
      answers: range(['0-15', '15-30', '30-45', '45+'], 'miles'),
    },
    {
      name: 'traffic',
      title: [
        { label: 'Is more than half of your driving in ' },
        { label: 'stop-and-go traffic', style: 'bold' },
        { label: '?' },
      ],
      info: 'At idle the battery helps the alternator out.',
      answers: yesOrNo,
    },
    {
      name: 'stops',
      title: [{ label: 'How many ' }, { label: 'stops', style: 'bold' }, { label: ' do you make on a day?' }],
      info: 'Each start takes as much out of a battery as many minutes of driving put in.',
      answers: range(['0-3', '3-6', '6-9', '9+'], 'stops'),
    },
    {
      name: 'idle',
      title: [
        { label: 'Did your vehicle stand still for ' },
        { label: 'three weeks', style: 'bold' },
        { label: ' in the past three months?' },
      ],
      info: 'Clocks, alarms and receivers go on drawing power while you are away.',
      answers: yesOrNo,
    },
    {
      name: 'lastReplacement',
      title: [{ label: 'When was your battery ' }, { label: 'last replaced', style: 'bold' }, { label: '?' }],
      info: 'Most batteries last from three to five years.',
      answers: [
        { label: 'Within the last year', value: '1' },
        { label: '2 to 3 years ago', value: '3' },
        { label: '4 years ago or more', value: '4' },
        { label: 'I don’t know', value: '0' },
      ],
    },
  ],
  secondary: [
    {
      name: 'features',
      title: 'Does your vehicle have any of these?',
      subtitle: 'Choose all that apply',
      info: 'Whatever draws power asks for a stronger battery.',
      checkboxes: [
        { key: 'startStop', title: 'Start-stop', subtitle: 'The engine turns itself off at a red light' },
        {
          key: 'infotainmentOrElectronic',
          title: 'Infotainment or plug-in electronics',
          subtitle: 'Screens, chargers, dash cameras',
        },
        { key: 'premiumAudioOrPackage', title: 'Premium audio', subtitle: 'Or another premium package' },
        { key: 'winchOrSnowPlow', title: 'Winch or snow plow', subtitle: 'Or anything as hungry' },
      ],
    },
  ],
};
