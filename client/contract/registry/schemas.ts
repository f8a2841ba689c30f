import { z } from 'zod';

/**
 * The API's named schemas, from which the API document is generated. The client never reads it at run time.
 */
class SchemaRegistry {
  readonly records = z.registry<{ id: string }>();
  private readonly names = new Set<string>();

  /** Registers the schema under a unique name and returns it. */
  register<Record extends z.ZodType>(name: string, record: Record): Record {
    if (this.names.has(name)) throw new Error(`The record name "${name}" is taken.`);
    this.names.add(name);
    this.records.add(record, { id: name });
    return record;
  }
}

export const schemas = new SchemaRegistry();
