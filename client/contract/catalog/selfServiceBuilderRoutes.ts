/*
 * Contracts for reading builder configurations: all at once, one by id, or one reduced to a single
 * flow. The routes share the schemas of selfServiceBuilder, so a configuration has the same shape
 * whichever way it is fetched.
 */
import { BadStateError, NotFoundError } from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import {
  SelfServiceBuilderConfigSchema,
  SelfServiceBuilderConfigurationsResponseSchema,
  SelfServiceBuilderIdSchema,
  SelfServiceBuilderIdSchemaWithFlow,
} from './selfServiceBuilder';

/**
 * Returns a map by builder id, not a list.
 */
export const getSelfServiceBuildersConfigurationsRoute = defineRoute({
  response: {
    schema: SelfServiceBuilderConfigurationsResponseSchema,
    description: 'The configurations of all builders',
  },
  errors: [NotFoundError],
  openapi: { summary: 'Get all Self-Service Builders configurations', tags: ['SelfServiceBuilder'] },
});

/**
 * Returns the configuration itself, without the configurations wrapper, and adds BadStateError to
 * the errors.
 */
export const getSelfServiceBuilderConfigurationByIdRoute = defineRoute({
  request: { params: SelfServiceBuilderIdSchema },
  response: { schema: SelfServiceBuilderConfigSchema, description: 'The configuration of the builder' },
  errors: [NotFoundError, BadStateError],
  openapi: { summary: 'Get configuration of a Self-Service Builder by id', tags: ['SelfServiceBuilder'] },
});

/**
 * The response schema still asks for at least one step, so a flow that leaves none has no valid
 * successful response.
 */
export const getSelfServiceBuilderConfigurationByIdAndFlowRoute = defineRoute({
  request: { params: SelfServiceBuilderIdSchemaWithFlow },
  response: {
    schema: SelfServiceBuilderConfigSchema,
    description: 'The configuration of the builder with only the steps of the flow',
  },
  errors: [NotFoundError, BadStateError],
  openapi: { summary: 'Get configuration of a Self-Service Builder by id', tags: ['SelfServiceBuilder'] },
});
