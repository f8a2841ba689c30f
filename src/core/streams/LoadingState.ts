/**
 * The state of a load: pending, done or failed. Once `loading` and `error` are ruled out, the compiler knows that
 * there is `data`. `error` holds whatever was thrown, unchanged.
 */
export type LoadingState<Value> =
  | { loading: true; data?: undefined; error?: undefined }
  | { loading: false; data: Value; error?: undefined }
  | { loading: false; data?: undefined; error: Error };
