import type { z } from 'zod';

/** A parameter's description in the API document, stored under `param` in a schema's metadata. */
export interface ParamMetadata {
  in?: 'header';
  name?: string;
  description?: string;
  example?: unknown;
  allowReserved?: boolean;
  allowEmptyValue?: boolean;
}

/** The header parameters that routes share, by id. */
class HeaderRegistry {
  readonly parameters = new Map<string, z.ZodType>();

  registerParameter<Header extends z.ZodType>(id: string, header: Header): Header {
    if (this.parameters.has(id)) throw new Error(`The header id "${id}" is taken.`);
    this.parameters.set(id, header);
    return header;
  }
}

export const commonHeaderRegistry = new HeaderRegistry();
