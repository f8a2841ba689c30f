import { z } from 'zod';

/** The API's named records by name; the API document is made from it. The client never reads it while it runs. */
class SchemaRegistry {
  readonly records = z.registry<{ id: string }>();
  private readonly names = new Set<string>();

  /** Enters the record under a name of its own and gives it back. */
  register<Record extends z.ZodType>(name: string, record: Record): Record {
    if (this.names.has(name)) throw new Error(`The record name "${name}" is taken.`);
    this.names.add(name);
    this.records.add(record, { id: name });
    return record;
  }
}

export const schemas = new SchemaRegistry();
