import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { FitmentStatus } from './fitmentEnums';

export const FitmentStatusSchema = schemas.register(
  'FitmentStatus',
  z.enum(FitmentStatus).meta({ example: FitmentStatus.Exact }),
);

/** The example of `ProductFitmentResult` in the API document. */
export const productFitmentResultExample = {
  products: {
    'BRK:D1210-C': { fitment: { type: 'fitment', status: FitmentStatus.DoesNotFit } },
    'BRK:D1211': { fitment: { type: 'fitment', status: FitmentStatus.Exact } },
    'TRN:40-118': {
      fitment: { type: 'missing-attributes', missingVehicleAttributes: ['transmissionControlType'] },
    },
  },
};
