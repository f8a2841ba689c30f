/** The address of a drawing, on the website. */
export const scene = (name: string) => `/sandbox-images/scenes/${name}.svg`;
