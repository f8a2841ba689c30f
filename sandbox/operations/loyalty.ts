import {
  VelmoraCommunicationPreference,
  VelmoraCouponStatus,
  VelmoraFlowType,
  VelmoraPhoneType,
  VelmoraTransferMethod,
} from '@client/contract/customer/loyaltyEnums';
import { firstValueFrom as get } from 'rxjs';
import { verificationCode } from '../world/account';
import type { Shop } from './openShop';

const transferMethod = VelmoraTransferMethod.MESSAGE;

/** Contract tests for the loyalty programme. */
export function loyaltyOperations(shop: Shop) {
  test('a member has rewards, combines them and claims a receipt', async () => {
    const { velmora } = await shop.logInAs('vip');
    const profile = await get(velmora.getProfile());
    expect(profile).toMatchObject({ firstName: 'Mara', tierName: 'VIP' });
    expect(await get(velmora.getGasRewardsConfig())).toMatchObject({ pointsEarned: 500 });
    expect(await get(velmora.getGasRewardsBalance())).toMatchObject({ combinedRewardAmount: 0.15 });

    const { maxValue } = await get(velmora.getCombineCouponsConfig());
    const coupons = await get(velmora.getCoupons());
    const small = coupons.filter(({ status, value }) => status === VelmoraCouponStatus.ACTIVE && value === 5);
    const combined = await get(velmora.combineCoupons(small.map(({ code }) => code)));
    expect(combined).toMatchObject({ value: 10, status: VelmoraCouponStatus.ACTIVE });
    expect(combined.value).toBeLessThanOrEqual(maxValue);

    const transactionDate = new Date(Date.now() - 10 * 24 * 60 * 60 * 1000).toISOString().slice(0, 10);
    const receipt = { storeNumber: '1201', pointOfSaleTransactionNumber: '7', transactionDate, subtotal: 20 };
    await get(velmora.createInstoreRetroTransaction(receipt));
    const communicationPreference = VelmoraCommunicationPreference.TEXT;
    await get(velmora.updateProfile({ communicationPreference }));
    expect(await get(velmora.getProfile())).toMatchObject({
      communicationPreference,
      pointsAvailable: profile.pointsAvailable + 40,
    });
  });

  test('users join the programme, or link the membership that they have', async () => {
    const newcomer = await shop.logInAs('nonmember');
    await get(newcomer.velmora.verify({ flowType: VelmoraFlowType.JOIN, transferMethod }));
    const joined = await get(newcomer.velmora.createProfile({ verificationCode }));
    expect(await get(newcomer.user.getUserProfile())).toMatchObject(joined);

    const shopper = await shop.logInAs('phonetaken');
    await get(shopper.velmora.verify({ flowType: VelmoraFlowType.LINK, transferMethod }));
    const linked = await get(
      shopper.velmora.linkProfile({ verificationCode, phoneType: VelmoraPhoneType.MOBILE }),
    );
    expect(await get(shopper.velmora.getProfile())).toMatchObject({ ...linked, pointsAvailable: 176 });
  });
}
