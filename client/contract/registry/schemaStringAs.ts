import { z } from 'zod';

/** A string parameter that represents a boolean. */
export const schemaStringAsBoolean = (propName = 'Value') =>
  z.preprocess(
    (value) => ({ true: true, false: false })[String(value)] ?? value,
    z.boolean(`${propName} must be "true" or "false"`),
  );

/** A string parameter that represents a number. */
export const schemaStringAsNumber = ({
  propName = 'Value',
  minimum,
}: {
  propName?: string;
  minimum?: number;
} = {}) => {
  const number = z.number(`${propName} must be a number`);
  return z.preprocess(
    (value) => (typeof value === 'string' && value.trim() !== '' ? Number(value) : value),
    minimum === undefined ? number : number.min(minimum, `${propName} must be at least ${minimum}`),
  );
};
