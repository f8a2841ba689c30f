import { ErrorNames } from '../../contract/errors/ErrorNames';
import { HttpError } from '../../contract/errors/HttpError';
import * as typedErrors from '../../contract/errors/typedErrors';
import { UnknownResponseError } from '../../contract/errors/UnknownResponseError';
import { maskValues, PIPELINE_KEYS_TO_MASK } from './LogFormatter';

type TypedError = typeof typedErrors.BadCommunicationError;

/** The expected shape of an error response's body, not validated. */
type ErrorBody = { name?: unknown; message?: unknown; data?: { error?: unknown } | null };

/** Converts a transport's error to the error that callers see. Any other error is returned unchanged. */
export function handleHTTPError(error: unknown): unknown {
  if (!(error instanceof HttpError)) return error;

  const body = (error.response?.data || {}) as ErrorBody;
  const message = readText(body.data?.error) || readText(body.message);
  // An error class uses its default message only when the options have no `message` key.
  const options = { data: body.data, ...(message !== undefined && { message }) };
  const ErrorClass = getErrorClasses().get(body.name);
  if (ErrorClass) return new ErrorClass(options);
  // A refusal that is newer than this client has done nothing, and its text is for the shopper, as with any other.
  const { status = 500 } = error.response ?? {};
  const refusal = typeof body.name === 'string' && status < 500 && { status };
  if (message) return new typedErrors.BadCommunicationError({ ...options, ...refusal });
  return buildUnknownResponseError(error);
}

function buildUnknownResponseError({ config, response, metadata }: HttpError): UnknownResponseError {
  const method = config?.method ?? 'unknown method';
  const url = config?.baseURL ? `${config.baseURL}${config.url ?? ''}` : 'unknown url';
  const sdkRequestId = metadata.requestId ?? 'unknown requestId';
  return new UnknownResponseError(
    `Unknown error in request to ${method} '${url}' (requestId = '${sdkRequestId}')`,
    {
      request: { method, url, sdkRequestId },
      response: response && {
        statusCode: response.status,
        // Error responses set cookies and tokens too, and this error gets logged.
        headers: maskValues(response.headers, PIPELINE_KEYS_TO_MASK) as Record<string, string>,
        body: response.data,
      },
    },
    metadata,
  );
}

const readText = (value: unknown) => (typeof value === 'string' ? value : undefined);

let errorClasses: Map<unknown, TypedError> | undefined;

/** Returns the error classes by API name. The map is built when the first call fails. */
function getErrorClasses() {
  if (!errorClasses) {
    errorClasses = new Map(Object.values(typedErrors).map((ErrorClass) => [ErrorClass.wireName, ErrorClass]));
    // Callers see these two as a plain communication error.
    errorClasses.set(ErrorNames.OMS_CERTIFICATE_CONFIGURATION, typedErrors.BadCommunicationError);
    errorClasses.delete(ErrorNames.TOO_MANY_REQUESTS);
  }
  return errorClasses;
}
