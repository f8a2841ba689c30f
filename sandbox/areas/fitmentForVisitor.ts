import type { Vehicle } from '@client/contract/vehicles/vehicle';
import type { FastifyRequest } from 'fastify';
import { visitorOf } from '../hosts/session';
import type { SeedProduct } from '../seed/products';
import { fitmentFor } from '../seed/products/fitment';
import { findVehicle } from '../seed/vehicles';

/** Computes fitment from what the visitor's garage holds about the vehicle. Undefined without a vehicle. */
export function fitmentForVisitor(request: FastifyRequest, vehicle?: Partial<Vehicle>) {
  const known = findVehicle(vehicle?.id ?? '');
  if (!known) return (_product: SeedProduct) => undefined;
  const stored = visitorOf(request)?.garage.vehicles.find(({ id }) => id === known.id);
  return fitmentFor(known, stored?.specLink);
}
