import { z } from 'zod';
import * as api from './index';

type Route = api.RouteDefinition;
const routes = Object.entries(api).filter(
  ([name, value]) => name.endsWith('Route') && typeof value === 'object',
) as unknown as [string, Route][];

const errorNames = Object.values(api.ErrorNames);
const errorClasses = Object.values(api).filter(
  (value): value is typeof api.BadRequestError =>
    typeof value === 'function' && value.prototype instanceof api.RiriHttpError && 'schema' in value,
);

/** Collects all "$ref" values in a JSON schema. */
const refsIn = (value: unknown): string[] =>
  value && typeof value === 'object'
    ? Object.entries(value).flatMap(([key, inner]) => (key === '$ref' ? [String(inner)] : refsIn(inner)))
    : [];

it('makes a document of all named records, whose references resolve', () => {
  const document = z.toJSONSchema(api.schemas.records, { uri: (id) => `/${id}` }).schemas;
  const { __shared: shared, ...records } = document;
  const known = new Set([
    ...Object.keys(records).map((name) => `/${name}`),
    // Unnamed recursive schemas are defined separately.
    ...Object.keys(shared?.$defs ?? {}).map((name) => `/__shared#/$defs/${name}`),
  ]);

  expect(Object.keys(records).length).toBeGreaterThan(300);
  expect(refsIn(document).filter((ref) => ref.startsWith('/') && !known.has(ref))).toEqual([]);
});

it('documents each error under its own name, and no other record there', () => {
  expect(errorClasses.map((errorClass) => errorClass.wireName).sort()).toEqual(
    errorNames.filter((name) => name !== api.ErrorNames.NETWORK_UNREACHABLE_ERROR).sort(),
  );
  for (const errorClass of errorClasses) {
    const { name } = new errorClass();
    expect(api.schemas.records.get(errorClass.schema)).toEqual({ id: name });
    expect(errorClass.schema.safeParse({ name: 'Else', message: '' }).success).toBe(false);
  }
});

it('documents each route with its records, common headers and errors', () => {
  expect(routes.length).toBeGreaterThan(190);
  for (const [name, { request, response, errors, openapi }] of routes) {
    const records = [request.body, request.query, request.params, ...Object.values(request.headers ?? {})];
    for (const record of [...records, response.schema]) {
      if (record) z.toJSONSchema(record, { unrepresentable: 'any', io: 'input' });
    }
    expect([name, errors.filter((error) => !error.schema)]).toEqual([name, []]);
    expect([name, openapi.summary]).not.toEqual([name, '']);
    expect(Object.keys(request.headers ?? {})).toEqual(expect.arrayContaining(['orv-b2c-os', 'user-agent']));
  }
});
