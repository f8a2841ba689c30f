/** Edits a specification link: a URL with one query parameter for each vehicle attribute that it sets. */
export class SpecLinkTransformer {
  constructor(private specLink: string) {}

  /**
   * Leaves the link untouched if it sets none of the attributes: callers compare links and save only changes.
   */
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
