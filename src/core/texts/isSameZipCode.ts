/** Whether two ZIP codes are the same apart from the four digits that ZIP+4 codes add. */
export const isSameZipCode = (one = '', other = ''): boolean => one.slice(0, 5) === other.slice(0, 5);
