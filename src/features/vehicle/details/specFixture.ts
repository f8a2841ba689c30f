import type { VehicleAttributes, VehicleSpecAttributes } from '@client/contract/vehicles/vehicle';
import type { ScriptedRequest } from '@client/core/http/scriptedTransport';

// For tests: a catalogue with two attributes for one car.

const address = 'https://specs.example.com/';
const labels: Record<string, string> = { submodel: 'Submodel', brakeABS: 'Brake ABS' };

/** The link of the car with these attributes: `specLinkWith({ submodel: 'EX' })`. */
export const specLinkWith = (choices: Record<string, string> = {}) =>
  `${address}?${new URLSearchParams({ base: '1', ...choices })}`;

const choicesOf = ({ params }: ScriptedRequest) => {
  const { specLink } = params as { specLink: string };
  const { base, ...choices } = Object.fromEntries(new URL(specLink).searchParams);
  return choices;
};

/** The EX always has anti-lock brakes. */
const optionsOf = (key: string, choices: Record<string, string>): VehicleAttributes => {
  const values =
    key === 'submodel'
      ? ['LX', 'EX']
      : choices.submodel === 'EX'
        ? ['4-Wheel ABS']
        : ['4-Wheel ABS', 'Non-ABS'];
  const options = values.map((description, index) => ({
    id: index + 1,
    description,
    specLink: specLinkWith({ ...choices, [key]: description }),
  }));
  if (values.length > 1)
    options.push({ id: 0, description: "I Don't Know", specLink: specLinkWith(choices) });
  return { key, label: labels[key] ?? key, options };
};

/** Responses for `serveApi`. */
export const specResponses = {
  'GET /vehicles/vehicleAttributes': (request: ScriptedRequest) => {
    const { attributes } = request.params as { attributes: string[] };
    return { data: { attributeDetails: attributes.map((key) => optionsOf(key, choicesOf(request))) } };
  },
  'GET /vehicles/details': (request: ScriptedRequest) => {
    const chosen = Object.entries(choicesOf(request)).map(
      ([key, value]): VehicleSpecAttributes => ({
        type: 'simple',
        attributeName: key,
        attributeLabel: labels[key] ?? key,
        value,
        implicit: false,
      }),
    );
    const year = {
      type: 'simple',
      attributeName: 'year',
      attributeLabel: 'Year',
      value: '2014',
      implicit: true,
    };
    return { data: [year, ...chosen] };
  },
};
