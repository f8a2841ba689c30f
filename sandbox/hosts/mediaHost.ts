import { randomUUID } from 'node:crypto';
import { extname } from 'node:path';
import type { FastifyInstance } from 'fastify';
import environment from '../../environments/sandbox.json';
import { readPictureSize } from './readPictureSize';

/** The app itself rejects files of 100 MB and more. */
const bodyLimit = 101 * 1024 * 1024;

/** Keeps the pictures and videos of reviews. */
export function mediaHost(host: FastifyInstance) {
  host.post<{ Body: Buffer }>('/', { bodyLimit }, async (request, reply) => {
    const { headers, body, world, journalEntry } = request;
    const form = await readForm(body, headers['content-type']).catch(() => undefined);
    const preset = form?.get('upload_preset');
    const file = form?.get('file');
    if (!(file instanceof File) || typeof preset !== 'string') {
      return reply.code(400).send({ error: { message: 'The form needs an upload_preset and a file.' } });
    }
    // The journal would otherwise hold the whole file.
    journalEntry.body = { upload_preset: preset, file: file.name, type: file.type, bytes: file.size };

    const id = randomUUID();
    const name = id + extname(file.name);
    world.media.set(name, file);
    return {
      public_id: id,
      url: `${environment.CLOUDINARY_FILE_UPLOAD_URL}/${name}`,
      bytes: file.size,
      ...readPictureSize(Buffer.from(await file.arrayBuffer())),
    };
  });

  host.get<{ Params: { name: string } }>('/:name', async ({ params, world }, reply) => {
    const file = world.media.get(params.name);
    if (!file) return reply.callNotFound();
    // The app uploads pictures as "photo/jpg", a type that no browser renders.
    return reply.type(file.type.replace('photo/', 'image/')).send(Buffer.from(await file.arrayBuffer()));
  });
}

/** Parses a multipart form. React Native's types, which apply here too, omit the methods for reading one. */
const readForm = async (body: Buffer, type = '') =>
  (await new Response(new Uint8Array(body), {
    headers: { 'content-type': type },
  }).formData()) as unknown as Pick<Map<string, File | string>, 'get'>;
