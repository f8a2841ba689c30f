import { defer, map } from 'rxjs';
import { SelfServedBundleBuilderService } from '../catalog/SelfServedBundleBuilderService';
import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import type { LinkParams } from './CampaignAppAction';
import { OpenScreenOrHome } from './OpenScreenOrHome';

const SELF_SERVED_BUNDLE_BUILDER_REGEX = /\/projects\/(.+?)\/*$/;

/** "/projects/brakes" leads to the builder "brakes", and so does "/projects/brakes/". */
const getSelfServedBundleBuilderId = (url: string): string | undefined =>
  SELF_SERVED_BUNDLE_BUILDER_REGEX.exec(parseUrl(url).pathName)?.[1];

/** Opens a server-configured builder. These links are neither tracked nor part of a campaign. */
export class OpenSelfServedBundleBuilder extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenSelfServedBundleBuilder | undefined {
    const bundleId = getSelfServedBundleBuilderId(url);
    return bundleId ? new OpenSelfServedBundleBuilder({ url, isDeepLinkAction }, bundleId) : undefined;
  }

  constructor(
    params: LinkParams,
    readonly bundleId: string,
  ) {
    super(params);
  }

  execute() {
    const { bundleId: id, query } = this;
    const flow = typeof query.flow === 'string' ? query.flow : undefined;
    return defer(() => SelfServedBundleBuilderService.getConfiguration(id, flow)).pipe(
      map((configuration) => {
        const bundleConfig = { ...configuration, id };
        NavigationService.push(
          configuration.steps.length === 1
            ? Routes.SelfServedBundleBuilderStep({ bundle: [[]], bundleStepIndex: 0, bundleConfig })
            : Routes.SelfServedBundleBuilderOverviewScreen({ bundleConfig }),
        );
      }),
    );
  }
}
