import type { UsedSearchEntities } from '@client/contract/catalog/search';
import type { Vehicle } from '@client/contract/vehicles/vehicle';
import { once } from '../../seed/once';
import { vehiclesLike } from '../../seed/vehicles';
import { isPartWord } from './phraseSearch';
import { wordsOf } from './words';

/** The models of each make, in their display spelling. */
const modelsByMake = once(() => {
  const models = new Map<string, Set<string>>();
  for (const { make, model } of vehiclesLike({ type: '3' })) {
    models.set(make, (models.get(make) ?? new Set()).add(model));
  }
  return models;
});

const nicknames: Record<string, string> = { chevy: 'chevrolet', vw: 'volkswagen', mercedes: 'mercedes benz' };

/** Splits a phrase into the words that name a vehicle and the rest. */
export function readVehicleWords(phrase: string): { entities: UsedSearchEntities; phrase: string } {
  let rest = ` ${wordsOf(phrase)
    .map((word) => nicknames[word] ?? word)
    .join(' ')} `;
  /** Removes the longest matching name from the phrase. */
  const takeOut = (names: Iterable<string>) => {
    const named = [...names]
      .map((name) => ({ name, text: ` ${wordsOf(name).join(' ')} ` }))
      .filter(({ text }) => text.trim() && rest.includes(text))
      .sort((one, other) => other.text.length - one.text.length)[0];
    if (named) rest = rest.replace(named.text, ' ');
    return named?.name;
  };

  const year = / ((19[6-9]|20[0-3])\d) /.exec(rest)?.[1];
  if (year) rest = rest.replace(` ${year} `, ' ');
  const make = takeOut(modelsByMake().keys());
  const models = make
    ? modelsByMake().get(make)
    : [...modelsByMake().values()].flatMap((names) => [...names]);
  const model = takeOut([...(models ?? [])].filter((name) => make || isClearAlone(name)));

  const entities: UsedSearchEntities = {
    ...(year && { year: [year] }),
    ...(make && { make: [make] }),
    ...(model && { model: [model] }),
  };
  return Object.keys(entities).length > 0 ? { entities, phrase: rest.trim() } : { entities, phrase };
}

/** Whether a model name is unambiguous without its make. "Edge" may be a part, and "3" anything. */
const isClearAlone = (model: string) =>
  model.length > 3 && /[a-z]/i.test(model) && !wordsOf(model).every(isPartWord);

export const isMeant = ({ year, make, model }: UsedSearchEntities, vehicle: Vehicle) =>
  (year?.includes(vehicle.year) ?? true) &&
  (make?.includes(vehicle.make) ?? true) &&
  (model?.includes(vehicle.model) ?? true);
