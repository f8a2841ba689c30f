/** Edits a specification link: a URL whose query has a parameter for each attribute that it fixes for a vehicle. */
export class SpecLinkTransformer {
  constructor(private specLink: string) {}

  /** A link that fixes none of the attributes stays the same text: callers compare, and save only what has changed. */
  eraseAttributes(attributes: readonly string[]): void {
    const end = this.specLink.indexOf('?');
    if (end < 0) return;
    const parameters = this.specLink.slice(end + 1).split('&');
    const kept = parameters.filter((parameter) => !attributes.includes(parameter.replace(/=.*/, '')));
    if (kept.length === parameters.length) return;
    this.specLink = this.specLink.slice(0, end) + (kept.length > 0 ? `?${kept.join('&')}` : '');
  }

  getUrl(): string {
    return this.specLink;
  }
}
