import { ValidationError } from '../contract/errors/typedErrors';

/**
 * Builds an API path, encoding each value as one segment: path`/user/vehicles/${vehicleId}`. Throws for "."
 * and "..", which change the path however they are encoded.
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
