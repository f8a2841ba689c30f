/**
 * Undoes the `flex: 1` of a kit component, so that it is as large as its content. A phone needs `flex: 0` for that, in
 * which a browser reads a basis of 0.
 */
export const ownSize = { flex: 0, flexBasis: 'auto' } as const;
