/** A failure whose message tells a person all there is to know: it is shown without a stack. */
export class PlainError extends Error {}

export const describeError = (error) => (error instanceof PlainError ? error.message : String(error.stack));

/** Takes the lines out of stacks that lie in packages or in Node: in a fault of the project they are noise. */
export const dropForeignFrames = (text) => text.replaceAll(/^\s+at .*(node_modules|node:).*\n?/gm, '');
