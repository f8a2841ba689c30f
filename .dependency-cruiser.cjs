// Each list runs from the lowest layer to the highest: a file imports from its own layer or a lower one.
const layers = [
  'client/contract/',
  'client/core/',
  'client/services/',
  'client/[^/]+$',
  'src/platform/',
  'src/core/',
  'src/ui/',
  'src/features/',
  'src/shell/',
];
const features = [
  'stores',
  'fulfillment',
  'reviews',
  'vehicle',
  'search',
  'product',
  'content',
  'account',
  'checkout',
  'loyalty',
  'orders',
  'cart',
  'productList',
  'home',
  'builders',
].map((name) => `src/features/${name}/`);

const upwards = (kind, order) =>
  order.slice(0, -1).map((path, index) => ({
    name: `${kind}-${path.replace(/\W+/g, '-').replace(/^-|-$/g, '')}`,
    comment: `${path} may import only from itself and the layers below it. ARCHITECTURE.md ("Layers") explains how to invert a dependency.`,
    severity: 'error',
    from: { path: `^${path}` },
    to: { path: `^(${order.slice(index + 1).join('|')})` },
  }));

module.exports = {
  forbidden: [
    {
      name: 'no-cycle',
      comment:
        'These files load each other. Move what both need into a file below them, or look it up when used.',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['type-only'] } },
    },
    ...upwards('layer', layers),
    ...upwards('feature', features),
    {
      name: 'client-stands-alone',
      comment: 'The client library is used without React and without the app.',
      severity: 'error',
      from: { path: '^client/' },
      to: { path: '^src/|node_modules/(react|react-native|expo|@expo|@react-navigation)/' },
    },
    {
      name: 'records-are-types',
      comment:
        'Records carry the schema library, which the app does without, even on demand: `import type` them. Run-time values are in errors/ and in the ...Enums.ts files. The app does not load webAuth/.',
      severity: 'error',
      from: {
        path: '^(src|client/(core/(?!webAuth/)|services|(Client|AuthStrategy|JWTMobile)\\.ts))',
        pathNot: '\\.test\\.tsx?$',
      },
      to: {
        path: '^client/contract/|node_modules/zod/',
        pathNot: 'Enums\\.ts$|^client/contract/errors/(?!errorSchemas)|^client/contract/registry/http\\.ts$',
        dependencyTypesNot: ['type-only'],
      },
    },
    {
      name: 'no-client-index',
      comment: 'Import the file that defines the thing: the bundler keeps whatever an index file names.',
      severity: 'error',
      from: { path: '^src/' },
      to: { path: '^client/(index|AuthStrategy)\\.ts$' },
    },
    {
      name: 'icons-live-in-the-kit',
      comment: 'Add the icon to the file for its subject in src/ui/icons/, and import it from there.',
      severity: 'error',
      from: { pathNot: '^src/ui/icons/' },
      to: { path: 'lucide-react-native' },
    },
    {
      name: 'nothing-ships-tools',
      comment: 'The sandbox, tests and scripts are tools; none of them is part of the app.',
      severity: 'error',
      from: { path: '^(client|src)/', pathNot: '(\\.(test|bench)|Fixture)\\.tsx?$' },
      to: { path: '^(sandbox|test|e2e|scripts)/|Fixture\\.tsx?$' },
    },
  ],
  options: {
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    doNotFollow: { path: 'node_modules' },
    enhancedResolveOptions: { extensions: ['.ts', '.tsx', '.web.ts', '.web.tsx', '.js', '.mjs', '.json'] },
  },
};
