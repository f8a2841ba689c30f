/** Reads the pixel size of a PNG or JPEG. Anything else is treated as a video of a default size. */
export function readPictureSize(file: Buffer): { width: number; height: number } {
  if (file.subarray(1, 4).toString() === 'PNG' && file.length > 24) {
    return { width: file.readUInt32BE(16), height: file.readUInt32BE(20) };
  }
  // A JPEG is a sequence of segments: 0xFF, kind, length, content. The frame header holds the size.
  let at = 2;
  while (at + 9 < file.length && file.readUInt16BE(0) === 0xffd8) {
    const kind = file.readUInt8(at + 1);
    const isFrameHeader = kind >= 0xc0 && kind <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(kind);
    if (isFrameHeader) return { width: file.readUInt16BE(at + 7), height: file.readUInt16BE(at + 5) };
    at += 2 + file.readUInt16BE(at + 2);
  }
  return { width: 1280, height: 720 };
}
