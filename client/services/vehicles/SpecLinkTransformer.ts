/** Edits a specification link: a URL whose query has a parameter for each attribute that it fixes for a vehicle. */
export class SpecLinkTransformer {
  constructor(private specLink: string) {}

  /** A link that fixes none of the attributes stays the same text: callers compare, and save only what has changed. */
  eraseAttributes(attributes: readonly string[]): void {
    const [address, query] = this.specLink.split('?', 2);
    if (!query) return;
    const isErased = (parameter: string) =>
      attributes.some((attribute) => parameter === attribute || parameter.startsWith(`${attribute}=`));
    const kept = query.split('&').filter((parameter) => !isErased(parameter));
    this.specLink = kept.length > 0 ? `${address}?${kept.join('&')}` : `${address}`;
  }

  getUrl(): string {
    return this.specLink;
  }
}
