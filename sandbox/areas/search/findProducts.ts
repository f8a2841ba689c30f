/*
 * Picks the way to search from the query's criteria and returns the matches along with what the
 * search understood: the vehicle, category, phrase or spelling it used. A term is the most
 * involved case. It is tried as a product's own number, then as a number that other parts replace,
 * and only then as words, with vehicle words split off and the spelling corrected. Filtering isn't
 * done here; isExact tells the caller when not to do it.
 */
import type { SpellCorrection, UsedSearchEntities } from '@client/contract/catalog/search';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { Vehicle } from '@client/contract/vehicles/vehicle';
import { ApiError } from '../../hosts/ApiError';
import { findCategory, type SeedCategory } from '../../seed/categories';
import { brandNameOf, findProduct, products, type SeedProduct } from '../../seed/products';
import { categoryPathOf } from '../../seed/products/productRecord';
import { findByNumber, findInterchangeable } from './numberSearch';
import { correctSpelling, findByPhrase, type Match } from './phraseSearch';
import type { SearchQuery } from './searchArea';
import { isMeant, readVehicleWords } from './vehicleWords';

interface Search {
  matches: Match[];
  usedVehicle?: Vehicle;
  usedEntities?: UsedSearchEntities;
  usedPhrase?: string;
  category?: SeedCategory;
  spellCorrection?: SpellCorrection;
  actionUrl?: string;
  isPartNumber?: boolean;
  interchangeable?: Match[];
  /** The products were requested by number, so filters must not remove any. */
  isExact?: boolean;
}

/** Phrases that lead to a category instead of a list of their own. */
const categoriesByPhrase: Record<string, string> = {
  batteries: '15597',
  'car batteries': '15597',
  'brake parts': '15680',
  'oil filters': '15341',
  wipers: '15566',
};

/**
 * Nothing ranks these products against each other, so all get the full relevance.
 */
const toMatches = (found: SeedProduct[]): Match[] => found.map((product) => ({ product, relevance: 1 }));
const matching = (isWanted: (product: SeedProduct) => boolean) => toMatches(products().filter(isWanted));

/** Finds the products for a query. If it has several search criteria, the first wins. */
export function findProducts(query: SearchQuery, garage: Vehicle[]): Search {
  const {
    vehicle: usedVehicle,
    term,
    upc,
    categoryGroupId,
    categoryPath,
    brand,
    interchangePartNumber,
  } = query;
  if (query.products) {
    const ids = Array.isArray(query.products) ? query.products : query.products.split(',');
    // Unknown IDs are dropped without an error, and the rest keep the requested order.
    const found = ids.map(findProduct).filter((product) => product !== undefined);
    return { usedVehicle, matches: toMatches(found), isExact: true };
  }
  if (term) return findByTerm(term, query, garage);
  if (upc) return { usedVehicle, matches: matching(({ barcode }) => barcode === upc), isExact: true };
  if (categoryGroupId) {
    // The category is later looked up in each product's path by identity, so findCategory must
    // return the same objects that the paths hold.
    const category = findCategory(categoryGroupId);
    if (!category) throw new ApiError(NotFoundError, `There is no category ${categoryGroupId}.`);
    return {
      usedVehicle,
      category,
      matches: matching(({ menuCategory }) => menuCategory.path.includes(category)),
    };
  }
  if (categoryPath) {
    // Only the last step counts, and it is compared as a plain ID: "a>b" looks for "b". An unknown
    // one gives an empty list, whereas an unknown categoryGroupId is an error.
    const lowest = categoryPath.split('>').at(-1);
    return {
      usedVehicle,
      matches: matching((product) => categoryPathOf(product).some(({ id }) => id === lowest)),
    };
  }
  if (brand) return { usedVehicle, matches: matching((product) => brandNameOf(product) === brand) };
  if (interchangePartNumber) {
    return { usedVehicle, matches: toMatches(findInterchangeable(interchangePartNumber)), isExact: true };
  }
  return { usedVehicle, matches: matching(() => true) };
}

/**
 * The order matters: a number must be recognised before its text is split into words and
 * spell-checked.
 */
function findByTerm(term: string, { vehicle, autoCorrectResults }: SearchQuery, garage: Vehicle[]): Search {
  const numbered = findByNumber(term);
  if (numbered.length > 0) {
    return { usedVehicle: vehicle, matches: toMatches(numbered), isPartNumber: true, isExact: true };
  }
  // No product has this number itself, so here findInterchangeable can only match on the original
  // number. The parts go into a field of their own and matches stays empty.
  const interchangeable = findInterchangeable(term);
  if (interchangeable.length > 0) {
    return {
      usedVehicle: vehicle,
      matches: [],
      isPartNumber: true,
      interchangeable: toMatches(interchangeable),
    };
  }

  const { entities, phrase } = readVehicleWords(term);
  const hasVehicleWords = Object.keys(entities).length > 0;
  // The query's vehicle comes first, so it wins over the garage when the words suit both.
  const candidates = vehicle ? [vehicle, ...garage] : garage;
  const search: Search = {
    matches: findByPhrase(phrase),
    // If the phrase names a vehicle that isn't in the garage, the search uses none.
    usedVehicle: hasVehicleWords ? candidates.find((candidate) => isMeant(entities, candidate)) : vehicle,
    usedEntities: entities,
    usedPhrase: phrase,
    actionUrl: findCategory(categoriesByPhrase[term.trim().toLowerCase()] ?? '')?.url,
  };

  const suggestedPhrase = correctSpelling(phrase);
  // A correction that finds nothing is no help, so the search is then returned without a
  // suggestion.
  const corrected = suggestedPhrase ? findByPhrase(suggestedPhrase) : [];
  if (!suggestedPhrase || corrected.length === 0) return search;
  const productsFoundForUncorrectedTerm = search.matches.length > 0;
  const { spellingSuggestion, preferSpellingSuggestionResults } = autoCorrectResults ?? {};
  // With spellingSuggestion on, "break pads" gives way to "brake pads" if it found nothing itself
  // or if the client prefers the suggestion. Otherwise the original matches stay and the
  // correction is only reported. The fallback turns a missing option into false.
  const didCorrectResults =
    (spellingSuggestion && (preferSpellingSuggestionResults || !productsFoundForUncorrectedTerm)) ?? false;
  return {
    ...search,
    matches: didCorrectResults ? corrected : search.matches,
    spellCorrection: {
      originalPhrase: term,
      suggestedPhrase,
      didCorrectResults,
      productsFoundForUncorrectedTerm,
    },
  };
}
