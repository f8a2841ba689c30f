export const setCaret = (input: HTMLInputElement, position: number) =>
  input.setSelectionRange(position, position);
