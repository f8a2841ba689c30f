/** An error whose message is self-explanatory, so it is printed without a stack. */
export class PlainError extends Error {}

export const describeError = (error) => (error instanceof PlainError ? error.message : String(error.stack));

/** Removes the stack frames from packages and Node, which are noise when the fault is in the project. */
export const dropForeignFrames = (text) => text.replaceAll(/^\s+at .*(node_modules|node:).*\n?/gm, '');
