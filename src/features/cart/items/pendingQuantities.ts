/** One function for each stepper that shows a quantity which it has not reported yet. Calling it reports the quantity. */
export const pendingQuantities = new Set<() => void>();
