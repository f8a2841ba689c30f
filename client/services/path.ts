import { ValidationError } from '../contract/errors/typedErrors';

/** The path of a request that isn't sent yet. */
export type Path = () => string;

/**
 * Describes an API path, in which each value becomes one segment: path`/user/vehicles/${vehicleId}`. The values are
 * encoded when the request is sent. That fails for "." and "..", which change the path however they are encoded.
 */
export const path =
  (texts: TemplateStringsArray, ...values: (string | number)[]): Path =>
  () =>
    String.raw({ raw: texts }, ...values.map(toSegment));

function toSegment(value: string | number) {
  const segment = encodeURIComponent(value);
  if (segment === '.' || segment === '..') {
    throw new ValidationError({ message: `"${segment}" can't be part of an address.` });
  }
  return segment;
}
