/*
 * Describes guided builders, with which a customer assembles a bundle of products step by step. A
 * configuration is a product card extended with its steps and the number of them that must be
 * complete. The id and flow schemas are the path parameters by which the routes select one
 * configuration, or only part of its steps.
 */
import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { ProductCardSchema } from './productCard';

/**
 * The layout follows from two fields together: multipleSelect false means a wizard, and when it is
 * true, stepTitle decides between a project step and a one-sheet bundle. Adding a title to a
 * one-sheet bundle therefore changes its kind.
 */
const StepSchema = z.object({
  stepTitle: z
    .string()
    .optional()
    .meta({ description: 'The line below the header that names the step of a wizard' }),
  rulesInstructions: z
    .string()
    .optional()
    .meta({ description: 'The rules or instructions of the bundle or of the step, below stepTitle' }),
  nonHighlightedIcon: z.string().optional().meta({ description: 'The breadcrumb icon of the step' }),
  highlightedIcon: z
    .string()
    .optional()
    .meta({ description: 'The breadcrumb icon while the step is the current one' }),
  action: z.string().meta({ description: 'The search URL whose products the step offers' }),
  qtyToAdd: z
    .number()
    .optional()
    .meta({ description: 'The quantity to pick in a wizard when it is more than 1' }),
  multipleSelect: z.boolean().meta({
    description:
      'false: a step of a wizard; true with a stepTitle: a "complete the project" step; true without one: a one-sheet bundle',
  }),
  skippable: z
    .boolean()
    .meta({ description: 'Whether the step can be skipped without invalidating the bundle' }),
  flows: z
    .array(z.string())
    .optional()
    .meta({ description: 'The workflows that the step belongs to, when the builder has more than one' }),
  displayPromoCode: z
    .boolean()
    .optional()
    .meta({ description: "Whether the step's products show a promotion code" }),
});

/**
 * A configuration with an empty steps list is invalid, as is a minSteps of 0.
 */
export const SelfServiceBuilderConfigSchema = ProductCardSchema.extend({
  minSteps: z.number().min(1).meta({
    description: 'How many steps must be complete before the bundle can be added to the cart',
    example: 1,
  }),
  steps: z.array(StepSchema).min(1),
});

/**
 * The keys are free text, so a new builder needs no schema change.
 */
export const SelfServiceBuilderConfigurationsResponseSchema = schemas.register(
  'SelfServiceBuilderConfigurationsResponseSchema',
  z.object({
    configurations: z
      .record(z.string(), SelfServiceBuilderConfigSchema)
      .meta({ description: 'By builder id, such as "oil"' }),
  }),
);

export const SelfServiceBuilderIdSchema = z.object({ id: z.string().meta({ example: 'oil' }) });

/**
 * Both id and flow are required; the flow is compared with the names in the flows of a step.
 */
export const SelfServiceBuilderIdSchemaWithFlow = SelfServiceBuilderIdSchema.extend({
  flow: z.string().meta({ description: 'The workflow whose steps are wanted' }),
});

/**
 * Includes the product card's fields as well as the steps.
 */
export type SelfServiceBuilderConfig = z.infer<typeof SelfServiceBuilderConfigSchema>;
export type SelfServiceBuilderConfigurationsResponse = z.infer<
  typeof SelfServiceBuilderConfigurationsResponseSchema
>;
