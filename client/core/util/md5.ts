const SHIFTS = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
] as const;

/**
 * Returns the MD5 digest (RFC 1321) of a string's UTF-8 bytes, in lower-case hex. For labels, not for
 * security.
 */
export function md5(text: string): string {
  const message = pad(new TextEncoder().encode(text));
  const state = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476];

  for (let block = 0; block < message.byteLength; block += 64) {
    let [a, b, c, d] = state as [number, number, number, number];
    for (let step = 0; step < 64; step++) {
      const round = step >> 4;
      let mix: number;
      let word: number;
      if (round === 0) {
        mix = (b & c) | (~b & d);
        word = step;
      } else if (round === 1) {
        mix = (b & d) | (c & ~d);
        word = 5 * step + 1;
      } else if (round === 2) {
        mix = b ^ c ^ d;
        word = 3 * step + 5;
      } else {
        mix = c ^ (b | ~d);
        word = 7 * step;
      }
      const constant = Math.floor(Math.abs(Math.sin(step + 1)) * 2 ** 32);
      const sum = (a + mix + constant + message.getUint32(block + 4 * (word % 16), true)) | 0;
      const shift = SHIFTS[round as 0 | 1 | 2 | 3][(step % 4) as 0 | 1 | 2 | 3];
      [a, d, c, b] = [d, c, b, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0];
    }
    [a, b, c, d].forEach((value, index) => {
      state[index] = ((state[index] ?? 0) + value) | 0;
    });
  }

  const digest = new DataView(new ArrayBuffer(16));
  state.forEach((value, index) => {
    digest.setInt32(4 * index, value, true);
  });
  return Array.from(new Uint8Array(digest.buffer), (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/**
 * Appends a single 1 bit, then zeros up to a multiple of 64 bytes. The last eight bytes hold the length in
 * bits.
 */
function pad(bytes: Uint8Array): DataView {
  const padded = new Uint8Array(Math.ceil((bytes.length + 9) / 64) * 64);
  padded.set(bytes);
  padded[bytes.length] = 0x80;
  const view = new DataView(padded.buffer);
  view.setUint32(padded.length - 8, bytes.length * 8, true);
  return view;
}
