/*
 * Sets up the handling that all commerce requests share, then lets each area add its routes to the
 * same Fastify instance. A JSON body is parsed first, the headers are checked next, and then the
 * area's handler runs. An error thrown on the way ends in the one error handler, which sends an
 * ApiError as it is and converts anything else with toApiError.
 */
import { BadCommunicationError, BadRequestError, NotFoundError } from '@client/contract/errors/typedErrors';
import { defaultHeaders } from '@client/contract/registry/headers';
import type { FastifyError, FastifyInstance } from 'fastify';
import { z } from 'zod';
import { toAppUrl } from '../addresses';
import { addressesArea } from '../areas/addresses';
import { buildersArea } from '../areas/builders';
import { cartArea } from '../areas/cart';
import { categoriesArea } from '../areas/categories';
import { checkoutArea } from '../areas/checkout';
import { configArea } from '../areas/config';
import { contentArea } from '../areas/content';
import { dealsArea } from '../areas/deals';
import { deliveryArea } from '../areas/delivery';
import { fitmentArea } from '../areas/fitment';
import { garageArea } from '../areas/garage';
import { identityArea } from '../areas/identity';
import { inventoryArea } from '../areas/inventory';
import { loyaltyArea } from '../areas/loyalty';
import { ordersArea } from '../areas/orders';
import { passwordsArea } from '../areas/passwords';
import { pricesArea } from '../areas/prices';
import { pricingStateArea } from '../areas/pricingState';
import { productCardsArea } from '../areas/productCards';
import { productsArea } from '../areas/products';
import { questionsArea } from '../areas/questions';
import { recommendationsArea } from '../areas/recommendations';
import { reviewsArea } from '../areas/reviews';
import { savedForLaterArea } from '../areas/savedForLater';
import { searchArea } from '../areas/search/searchArea';
import { storesArea } from '../areas/stores';
import { vehiclesArea } from '../areas/vehicles';
import { walletArea } from '../areas/wallet';
import { ApiError } from './ApiError';
import { readInput } from './readInput';

const HeadersSchema = z.object(defaultHeaders);

/** The shop's commerce API. It responds to every failure in its own error format. */
export function commerceApi(api: FastifyInstance) {
  // The app sends a content type even when there is no body.
  const parseJson = api.getDefaultJsonParser('error', 'error');
  // An empty body ends in done(null), which leaves the request without a body; the default parser
  // would report an error for it. Other bodies go to that parser, which refuses JSON with keys
  // that could poison a prototype.
  api.addContentTypeParser<string>('application/json', { parseAs: 'string' }, (request, body, done) =>
    body ? parseJson(request, body, done) : done(null),
  );
  api.setErrorHandler<FastifyError | ApiError>((error, _request, reply) => {
    // An ApiError already carries the name and status to send, while other errors first have to be
    // given both.
    const refusal = error instanceof ApiError ? error : toApiError(error);
    return reply.code(refusal.status).send(refusal.toJSON());
  });
  // Throwing instead of replying takes an unknown route through the error handler above, so it is
  // answered in the same JSON format as other failures.
  api.setNotFoundHandler(({ method, url }) => {
    throw new ApiError(NotFoundError, `The sandbox has no ${method} ${toAppUrl(url)}`);
  });

  // The value that readInput returns is dropped, so the hook can stop a request only by an
  // exception, which goes to the error handler.
  api.addHook('preHandler', async ({ headers }) => {
    readInput(HeadersSchema, headers, 'headers');
  });

  // The areas are called directly and not registered as plugins, so nothing encapsulates them: a
  // hook or parser that one of them adds would apply to the routes of the others too.
  configArea(api);
  identityArea(api);
  passwordsArea(api);
  pricingStateArea(api);
  addressesArea(api);
  loyaltyArea(api);
  dealsArea(api);
  contentArea(api);
  garageArea(api);
  storesArea(api);
  vehiclesArea(api);
  searchArea(api);
  productsArea(api);
  categoriesArea(api);
  pricesArea(api);
  inventoryArea(api);
  fitmentArea(api);
  productCardsArea(api);
  cartArea(api);
  checkoutArea(api);
  deliveryArea(api);
  ordersArea(api);
  savedForLaterArea(api);
  walletArea(api);
  reviewsArea(api);
  questionsArea(api);
  recommendationsArea(api);
  buildersArea(api);
}

function toApiError(error: FastifyError) {
  // A status below 500, such as Fastify's 413 for a body that is too large, is replaced by the
  // status of BadRequestError; only the message is kept. Errors without a status or with 500 and
  // above are logged, because they point to a failure in the sandbox and not in the request.
  if (error.statusCode && error.statusCode < 500) return new ApiError(BadRequestError, error.message);
  console.error(error);
  return new ApiError(BadCommunicationError, `The sandbox failed: ${error.message}`);
}
