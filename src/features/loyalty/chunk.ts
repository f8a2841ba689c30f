export {
  NotBuiltYet as VelmoraPrompt,
  NotBuiltYet as VelmoraForm,
  NotBuiltYet as VelmoraVerification,
  NotBuiltYet as VelmoraConfirmation,
  NotBuiltYet as VelmoraBoard,
  NotBuiltYet as VelmoraCombineBoard,
  NotBuiltYet as VelmoraCouponsPicker,
  NotBuiltYet as VelmoraAddReceipt,
  NotBuiltYet as VelmoraNotifications,
  NotBuiltYet as CouponsAndDeals,
  NotBuiltYet as CouponsAndDealsDetails,
  NotBuiltYet as RebatesAndSweepstakes,
} from '@/ui/screen/NotBuiltYet';
