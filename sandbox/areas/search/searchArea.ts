/*
 * Serves product search and phrase suggestions. `findProducts` turns the query and the visitor's
 * garage into matches, which then get a fitment status, are filtered and sorted, and are cut to a
 * page last. Facets and categories are worked out from the unfiltered matches together with the
 * filters, so values that are not chosen can still be offered. The order matters: the fitment
 * filter is added after a first ranking has found the best match, and before the final filtering
 * and the facets.
 */
import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import type { ProductSearchResult } from '@client/contract/catalog/search';
import { ProductSearchType } from '@client/contract/catalog/searchEnums';
import { AutosuggestQuerySchema, FlatSearchQuerySchema } from '@client/contract/catalog/searchRoutes';
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import { readInput } from '../../hosts/readInput';
import { visitorOf } from '../../hosts/session';
import { builderCardsFor } from '../../seed/builders';
import { categoryPathOf, productRecord } from '../../seed/products/productRecord';
import { fitmentForVisitor } from '../fitmentForVisitor';
import { applyFilters, type FoundProduct, fitmentFilter, offerCategories, offerFacets } from './facets';
import { findProducts } from './findProducts';
import { sortProducts } from './sortProducts';
import { suggestPhrases } from './suggestPhrases';

const pageLength = 10;

/** Unlike the contract, this accepts an empty term, which the app sends for an unrestricted search. */
const SearchQuerySchema = FlatSearchQuerySchema.extend({ term: z.string().optional() });

export type SearchQuery = z.infer<typeof SearchQuerySchema>;

export function searchArea(api: FastifyInstance) {
  api.get('/search', (request): ProductSearchResult => {
    const query = readInput(SearchQuerySchema, request.query, 'query');
    const { offset = 0, count = pageLength, order = 'BEST_MATCH', allowMultiSelect, zipCode } = query;
    // Without a visitor the garage counts as empty.
    const search = findProducts(query, visitorOf(request)?.garage.vehicles ?? []);

    const { usedVehicle, usedEntities: named } = search;
    const judge = fitmentForVisitor(request, usedVehicle);
    const found: FoundProduct[] = search.matches.map((match) => ({
      ...match,
      fitmentStatus: judge(match.product)?.status,
    }));

    // A copy, because the fitment filter is pushed onto it below and `query` should stay as it was
    // read.
    const filters = [...(query.filters ?? [])];
    // Whatever the sort order, the best match decides whether the search is for vehicle-specific parts.
    const [bestMatch] = sortProducts(applyFilters(found, filters), 'BEST_MATCH');
    // The filter is added only if the app asks for it, the search is not exact, no fitment filter
    // is chosen yet and the best match fits exactly. Otherwise the list is empty, and the push
    // below changes nothing.
    const addedFilters =
      query.autoCorrectResults?.fitmentFilter &&
      !search.isExact &&
      !filters.some(({ key }) => key === fitmentFilter.key) &&
      bestMatch?.fitmentStatus === FitmentStatus.Exact
        ? [fitmentFilter]
        : [];
    filters.push(...addedFilters);
    const sorted = sortProducts(applyFilters(found, filters), order);

    // Delisted products go only after the page is cut, so a page of 10 with 2 of them returns 8
    // and is not filled up.
    const toRecords = (page: Pick<FoundProduct, 'product'>[]) =>
      page
        .filter(({ product }) => !product.isDelisted)
        .map(({ product }) => productRecord(product, judge(product)));
    // The searched category wins; failing that, a phrase takes the category path of its best
    // match. With neither, there are no ids.
    const categoryIds =
      search.category?.path ?? (query.term && bestMatch ? categoryPathOf(bestMatch.product) : []);
    const builders = builderCardsFor(categoryIds.map(({ id }) => id));
    const interchangeableParts = search.interchangeable && toRecords(search.interchangeable);

    return {
      products: toRecords(sorted.slice(offset, offset + count)),
      numberOfProducts: sorted.length,
      filters: {
        facets: offerFacets(found, filters, { selectedOnly: allowMultiSelect === false }),
        category: offerCategories(found, filters),
      },
      addedFilters,
      categoryName: search.category?.name,
      // A vehicle that the phrase names and the garage lacks comes back without an id, and the app offers to add it.
      usedVehicle: usedVehicle ?? {
        year: named?.year?.[0],
        make: named?.make?.[0],
        model: named?.model?.[0],
      },
      usedEntities: search.usedEntities ?? {},
      usedPhrase: search.usedPhrase,
      usedZipCode: zipCode,
      spellCorrection: search.spellCorrection,
      actionUrl: search.actionUrl,
      searchType: search.isPartNumber ? ProductSearchType.PartNumber : ProductSearchType.Regular,
      interchangeableParts,
      // An empty list would replace the category's banner.
      builders: builders.length > 0 ? builders : undefined,
    };
  });

  api.get('/autosuggest', ({ query }): string[] => {
    const { term, maxCount = 10 } = readInput(AutosuggestQuerySchema, query, 'query');
    // The phrases arrive in order of rank, so the cut keeps the first ones.
    return suggestPhrases(term).slice(0, maxCount);
  });
}
