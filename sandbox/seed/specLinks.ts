import type { VehicleAttributes, VehicleSpecAttributes } from '@client/contract/vehicles/vehicle';
import { vary } from './vary';
import { findModel, findVehicle, vehicleTypes } from './vehicles';

// A specification link identifies a vehicle and the attributes chosen for it. Each parameter is named after
// its attribute, because the app clears an attribute by removing that parameter.

const address = 'https://vehicles.orv-shop.example/specification';

const attributeLabels = {
  submodel: 'Submodel',
  driveType: 'Drive Type',
  transmissionControlType: 'Transmission',
  brakeABS: 'Brake ABS',
  frontBrakeType: 'Front Brake Type',
  rearBrakeType: 'Rear Brake Type',
};
export type AttributeKey = keyof typeof attributeLabels;
const attributeKeys = Object.keys(attributeLabels) as AttributeKey[];

const isAttributeKey = (key: string): key is AttributeKey => key in attributeLabels;

/** One configuration in which a vehicle was built. */
type Configuration = Record<AttributeKey, string>;
type Choices = Partial<Configuration>;

/** Returns a vehicle's link without any attributes. Only cars have one. */
export function specLinkOf(vehicleId: string): string | undefined {
  return findVehicle(vehicleId)?.type === '3' ? writeSpecLink(vehicleId, {}) : undefined;
}

/** Returns a vehicle's link with every attribute that its VIN determines. */
export function fullSpecLinkOf(vehicleId: string): string | undefined {
  const configurations = configurationsOf(vehicleId);
  const choices: Choices = { ...configurations.at(-1) };
  for (const key of attributeKeys) {
    if (configurations.every((configuration) => configuration[key] === choices[key])) delete choices[key];
  }
  return specLinkOf(vehicleId) && writeSpecLink(vehicleId, choices);
}

function writeSpecLink(vehicleId: string, choices: Choices) {
  const link = new URL(`${address}?baseVehicle=${vehicleId}`);
  for (const [key, value] of Object.entries(choices)) {
    if (value) link.searchParams.set(key, String(valueId(value)));
  }
  return link.href;
}

/** Never 0, which means "don't know". */
const valueId = (value: string) => 1 + vary(value, 99_999);

/** Parses a link. Returns undefined for an unknown vehicle. */
function readSpecLink(specLink: string) {
  if (!URL.canParse(specLink)) return undefined;
  const parameters = new URL(specLink).searchParams;
  const vehicle = findVehicle(parameters.get('baseVehicle') ?? '');
  if (!vehicle) return undefined;
  const configurations = configurationsOf(vehicle.id);
  const choices: Choices = {};
  for (const key of attributeKeys) {
    const id = parameters.get(key);
    const chosen = configurations.find((configuration) => String(valueId(configuration[key])) === id);
    if (chosen) choices[key] = chosen[key];
  }
  return { vehicle, choices, configurations };
}

/** Returns a link's vehicle, or undefined if it is unknown. */
export const vehicleOfSpecLink = (specLink: string) => readSpecLink(specLink)?.vehicle;

/**
 * Returns an attribute's possible values, given the link's other attributes. Several values mean that the
 * link leaves the attribute open. An unknown vehicle has none.
 */
export function possibleValues(specLink: string, key: AttributeKey): string[] {
  const spec = readSpecLink(specLink);
  const chosen = spec?.choices[key];
  return chosen ? [chosen] : valuesBeside(spec, key);
}

/** Returns the values that are compatible with the choices for all other attributes. */
function valuesBeside(spec: ReturnType<typeof readSpecLink>, key: AttributeKey) {
  if (!spec) return [];
  const others = attributeKeys.filter((other) => other !== key && spec.choices[other]);
  const fitting = spec.configurations.filter((configuration) =>
    others.every((other) => configuration[other] === spec.choices[other]),
  );
  return [...new Set(fitting.map((configuration) => configuration[key]))];
}

/** Returns the options of the known attributes, each with the link that results from choosing it. */
export function attributeOptions(specLink: string, keys: string[], dontKnowOption: boolean) {
  const spec = readSpecLink(specLink);
  if (!spec) return undefined;
  return keys.filter(isAttributeKey).map((key): VehicleAttributes => {
    const linkWith = (value?: string) => writeSpecLink(spec.vehicle.id, { ...spec.choices, [key]: value });
    const options = valuesBeside(spec, key).map((value) => ({
      id: valueId(value),
      description: value,
      specLink: linkWith(value),
    }));
    // "Don't know" makes no sense when there is only one option.
    if (dontKnowOption && options.length > 1)
      options.push({ id: 0, description: "I Don't Know", specLink: linkWith() });
    return { key, label: attributeLabels[key], options };
  });
}

/** Returns the attributes that a link determines, whether chosen or implied. */
export function describeSpecLink(specLink: string): VehicleSpecAttributes[] | undefined {
  const spec = readSpecLink(specLink);
  if (!spec) return undefined;
  const { type, year, make, model, engine } = spec.vehicle;
  const [, litres, cylinders] = /^(\S+)L \S+ (\S+)/.exec(engine) ?? [];
  const typeName = vehicleTypes.find(({ id }) => id === type)?.name ?? type;
  const base = { type: 'simple', implicit: true } as const;
  return [
    { ...base, attributeName: 'vehicleType', attributeLabel: 'Vehicle Type', value: typeName },
    { ...base, attributeName: 'year', attributeLabel: 'Year', value: year },
    { ...base, attributeName: 'make', attributeLabel: 'Make', value: make },
    { ...base, attributeName: 'model', attributeLabel: 'Model', value: model },
    {
      type: 'compound',
      implicit: true,
      attributeName: 'engineBase',
      attributeLabel: 'Engine',
      value: engine,
      elements:
        litres && cylinders
          ? [
              { field: 'displacement', unitsOfMeasure: 'L', value: litres },
              { field: 'cylinders', value: cylinders },
            ]
          : [{ value: engine }],
    },
    ...attributeKeys.flatMap((key): VehicleSpecAttributes[] => {
      const [value, another] = possibleValues(specLink, key);
      if (!value || another) return [];
      const implicit = spec.choices[key] === undefined;
      return [{ type: 'simple', attributeName: key, attributeLabel: attributeLabels[key], value, implicit }];
    }),
  ];
}

/** Returns a vehicle's configurations, from the base to the top one, with equipment typical of its year. */
function configurationsOf(vehicleId: string): Configuration[] {
  const vehicle = findVehicle(vehicleId);
  const { trims = [], drives = [] } = findModel(vehicleId) ?? {};
  const year = Number(vehicle?.year);
  const hadManual = / L4 /.test(vehicle?.engine ?? '') && year < 2012;
  return trims.flatMap((submodel, index) => {
    const isPlain = index === 0 && trims.length > 1;
    const isRichest = index === trims.length - 1 && trims.length > 1;
    const transmissions = hadManual && !isRichest ? ['Manual', 'Automatic'] : ['Automatic'];
    const abs = year >= 2012 || (year >= 1989 && !isPlain) ? ['4-Wheel ABS'] : ['Non-ABS'];
    if (isPlain && year >= 1989 && year < 2012) abs.push('4-Wheel ABS');
    const rearBrakeType = year < 1992 || (isPlain && year < 2016) ? 'Drum' : 'Disc';
    return drives.flatMap((driveType) =>
      transmissions.flatMap((transmissionControlType) =>
        abs.map((brakeABS) => ({
          submodel,
          driveType,
          transmissionControlType,
          brakeABS,
          frontBrakeType: 'Disc',
          rearBrakeType,
        })),
      ),
    );
  });
}
