/** One function for each stepper that shows a quantity which it has not reported yet. Calling it reports the quantity. */
export const pendingQuantities = new Set<() => void>();

/** For a press or a way out that must not wait for the steppers. */
export function reportPendingQuantities(): void {
  for (const report of pendingQuantities) report();
}
