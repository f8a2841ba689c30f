/**
 * Where a load stands: under way, done or failed. Once `loading` and `error` are ruled out, the compiler knows that
 * there is `data`. Whatever was thrown stands in `error`, unchanged.
 */
export type LoadingState<Value> =
  | { loading: true; data?: undefined; error?: undefined }
  | { loading: false; data: Value; error?: undefined }
  | { loading: false; data?: undefined; error: Error };
