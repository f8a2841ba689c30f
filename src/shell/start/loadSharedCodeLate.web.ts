/**
 * Loads the script that lazy features share with the first of them. The build leaves its address in the page
 * (scripts/lib/deferSharedCode.mjs); the development server has no such script.
 */
export function loadSharedCodeLate(): void {
  const shared = document.querySelector<HTMLMetaElement>('meta[name="shared-code"]')?.content;
  if (!shared) return;
  const bundler = globalThis as unknown as { __loadBundleAsync: (path: string) => Promise<void> };
  const loadOnce = bundler.__loadBundleAsync;
  // One after the other: once a feature's script has arrived, a second `import()` evaluates it without waiting.
  bundler.__loadBundleAsync = (path) => loadOnce(shared).then(() => loadOnce(path));
}
