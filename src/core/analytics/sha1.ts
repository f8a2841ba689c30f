/** The SHA-1 digest (FIPS 180-4) of a text's UTF-8 bytes, in lower-case hexadecimal. Too weak to protect anything. */
export function sha1(text: string): string {
  const message = pad(new TextEncoder().encode(text));
  const state = new Int32Array([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476, 0xc3d2e1f0]);
  const words = new Int32Array(80);

  for (let block = 0; block < message.byteLength; block += 64) {
    let [a, b, c, d, e] = state as unknown as [number, number, number, number, number];
    for (let step = 0; step < 80; step++) {
      const word =
        step < 16
          ? message.getInt32(block + 4 * step)
          : rotate(wordAt(step - 3) ^ wordAt(step - 8) ^ wordAt(step - 14) ^ wordAt(step - 16), 1);
      words[step] = word;
      const next = (rotate(a, 5) + mix(step, b, c, d) + e + word) | 0;
      [a, b, c, d, e] = [next, a, rotate(b, 30), c, d];
    }
    [a, b, c, d, e].forEach((value, index) => {
      state[index] = (state[index] ?? 0) + value;
    });
  }
  return Array.from(state, (value) => (value >>> 0).toString(16).padStart(8, '0')).join('');

  function wordAt(index: number): number {
    return words[index] ?? 0;
  }
}

const rotate = (word: number, bits: number): number => (word << bits) | (word >>> (32 - bits));

/** The round function for this step, plus its constant. */
function mix(step: number, b: number, c: number, d: number): number {
  if (step < 20) return ((b & c) | (~b & d)) + 0x5a827999;
  if (step < 40) return (b ^ c ^ d) + 0x6ed9eba1;
  if (step < 60) return ((b & c) | (b & d) | (c & d)) + 0x8f1bbcdc;
  return (b ^ c ^ d) + 0xca62c1d6;
}

/** The bytes, a single 1 bit, zeros up to a multiple of 64 bytes, the last eight of which hold the length in bits. */
function pad(bytes: Uint8Array): DataView {
  const padded = new Uint8Array(Math.ceil((bytes.length + 9) / 64) * 64);
  padded.set(bytes);
  padded[bytes.length] = 0x80;
  const view = new DataView(padded.buffer);
  view.setUint32(padded.length - 4, bytes.length * 8);
  return view;
}
