import { Observable } from 'rxjs';

/**
 * Posts multipart form data; unsubscribing aborts the request. It uses `XMLHttpRequest` because the phone's `fetch`
 * cannot stream a file from its address, and would hold a whole video in memory.
 */
export const postForm = (url: string, form: FormData) =>
  new Observable<{ status: number; body: string }>((subscriber) => {
    const request = new XMLHttpRequest();
    request.open('POST', url);
    // Each platform adds "Content-Type: multipart/form-data" itself, with the boundary that only it knows.
    request.setRequestHeader('Accept', 'application/json');
    request.onload = () => {
      subscriber.next({ status: request.status, body: request.responseText });
      subscriber.complete();
    };
    const fail = () => subscriber.error(new Error('Network request failed'));
    request.onerror = fail;
    request.ontimeout = fail;
    // A browser reports a response that breaks off as aborted.
    request.onabort = fail;
    request.send(form);
    return () => request.abort();
  });
