import { ValidationError } from '../contract/errors/typedErrors';

/**
 * A path of the API with its values put in, each as one segment: path`/user/vehicles/${vehicleId}`.
 * Throws for "." and "..", which mean another path however they are written.
 */
export const path = (texts: TemplateStringsArray, ...values: (string | number)[]) =>
  String.raw({ raw: texts }, ...values.map(toSegment));

function toSegment(value: string | number) {
  const segment = encodeURIComponent(value);
  if (segment === '.' || segment === '..') {
    throw new ValidationError({ message: `"${segment}" can't be part of an address.` });
  }
  return segment;
}
