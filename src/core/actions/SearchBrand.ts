import { defer } from 'rxjs';
import { ProductService } from '../catalog/ProductService';
import { parseUrl } from '../texts/parseUrl';
import type { LinkParams } from './CampaignAppAction';
import { OpenScreenOrHome } from './OpenScreenOrHome';

/** "/brands/acme", or "/brands/acme/", opens the products of that brand. */
export class SearchBrand extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): SearchBrand | undefined {
    const brandTerm = /^\/brands\/(.+?)\/*$/.exec(parseUrl(url).pathName)?.[1];
    return brandTerm ? new SearchBrand({ url, isDeepLinkAction }, brandTerm) : undefined;
  }

  constructor(
    params: LinkParams,
    readonly brandTerm: string,
  ) {
    super(params);
  }

  execute() {
    return defer(() => {
      this.beforeExecute('Products');
      return ProductService.searchBrand(this.brandTerm, this.campaignData);
    });
  }
}
