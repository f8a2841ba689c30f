import { logger } from '@/core/api/logger';
import { phoneOS } from '@/platform/device/phone';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { CyberSourceSDK } from './CyberSourceSDK';

/** Profiles the device for the card gateway's fraud check. Every failure is logged here, once. */
class CyberSourceServiceImpl {
  private configuration: Promise<boolean> | undefined;

  /** Only the first call reaches the SDK; its outcome, even a failure, is cached until the app exits. */
  configure(): Promise<boolean> {
    this.configuration ??= configureSdk();
    return this.configuration;
  }

  /** Resolves with the id of the profiling session. */
  async doProfileRequest(orderId: string): Promise<string> {
    if (!this.configuration) {
      refuse('You should ensure that CyberSourceService.configure is called before this method!');
    }
    await this.configuration;
    if (phoneOS === 'ios' && buildConfig('DISABLE_CYBERSOURCE_DO_PROFILE') === 'true') {
      refuse('Config.DISABLE_CYBERSOURCE_DO_PROFILE is set to true!');
    }
    try {
      const sessionId = `${buildConfig('CYBERSOURCE_MERCHANT_ID') ?? ''}${orderId}`;
      const result = await CyberSourceSDK.profileRequest(sessionId, []);
      logger.info('CyberSourceSDK.profileRequest complete', { result });
      return result;
    } catch (error) {
      logger.warn('Could not profile the device', error);
      throw error;
    }
  }
}

async function configureSdk() {
  try {
    const isConfigured = await CyberSourceSDK.configure(
      buildConfig('CYBERSOURCE_ORGANIZATION_ID') ?? '',
      buildConfig('CYBERSOURCE_FINGERPRINT_SERVER') ?? '',
    );
    logger.info(`CyberSourceSDK.isConfigured:${isConfigured}`);
    return isConfigured;
  } catch (error) {
    logger.warn('Could not configure device profiling', error);
    throw error;
  }
}

function refuse(message: string): never {
  logger.warn(message);
  throw new Error(message);
}

export const CyberSourceService = new CyberSourceServiceImpl();
