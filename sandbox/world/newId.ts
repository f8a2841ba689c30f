import type { World } from './createWorld';

/** An id that no other user, address or order of any sandbox has. */
export const newId = ({ users }: World) => String(++users.lastId);
