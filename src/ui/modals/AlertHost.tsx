/** Renders nothing: phones show alerts natively. */
export const AlertHost = () => null;
