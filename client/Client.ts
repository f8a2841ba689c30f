import { Api, type ApiHooks, type ApiOptions } from './core/http/Api';
import type { HttpClientFactory } from './core/http/HttpClient';
import { NetworkStateService, type NetworkStateSource } from './core/http/NetworkStateService';
import { NoopNetworkStateSource } from './core/http/NoopNetworkStateSource';
import type { AuthInterface } from './core/identity/AuthInterface';
import { CartWatcherService } from './core/identity/CartWatcherService';
import type { Logger } from './core/logger/Logger';
import { LoggerService } from './core/logger/LoggerService';
import { NoopLogger } from './core/logger/NoopLogger';
import { NoopPerformanceTracker } from './core/logger/NoopPerformanceTracker';
import type { PerformanceTrackerInterface } from './core/logger/PerformanceTrackerInterface';
import { ObservableQueue } from './core/streams/ObservableQueue';
import { defineLazily } from './core/util/defineLazily';
import { BrakeBundleBuilderService } from './services/catalog/BrakeBundleBuilderService';
import { CategoryService } from './services/catalog/CategoryService';
import { OilBundleBuilderService } from './services/catalog/OilBundleBuilderService';
import { ProductCardsService } from './services/catalog/ProductCardsService';
import { ProductPricingService } from './services/catalog/ProductPricingService';
import { ProductService } from './services/catalog/ProductService';
import { RecommendationsService } from './services/catalog/RecommendationsService';
import { SearchService } from './services/catalog/SearchService';
import { SelfServiceBundleBuilder } from './services/catalog/SelfServiceBundleBuilder';
import { CartService } from './services/commerce/CartService';
import { CheckoutService } from './services/commerce/CheckoutService';
import { CreditCardService } from './services/commerce/CreditCardService';
import { DeliveryService } from './services/commerce/DeliveryService';
import { GiftCardService } from './services/commerce/GiftCardService';
import { OrderConfirmationService } from './services/commerce/OrderConfirmationService';
import { OrderCreationRequestService } from './services/commerce/OrderCreationRequestService';
import { OrderService } from './services/commerce/OrderService';
import { PayPalService } from './services/commerce/PayPalService';
import { PromoService } from './services/commerce/PromoService';
import { SavedForLaterService } from './services/commerce/SavedForLaterService';
import { WalletService } from './services/commerce/WalletService';
import { AccountService } from './services/customer/AccountService';
import { AddressService } from './services/customer/AddressService';
import { ComponentService } from './services/customer/ComponentService';
import { ConfigService } from './services/customer/ConfigService';
import { DealService } from './services/customer/DealService';
import { ESpotService } from './services/customer/ESpotService';
import { InternalLinksService } from './services/customer/InternalLinksService';
import { PasswordService } from './services/customer/PasswordService';
import { ServerStatusService } from './services/customer/ServerStatusService';
import { SurveyService } from './services/customer/SurveyService';
import { UserService } from './services/customer/UserService';
import { VelmoraService } from './services/customer/VelmoraService';
import { GarageService } from './services/vehicles/GarageService';
import { StoreService } from './services/vehicles/StoreService';
import { VehicleService } from './services/vehicles/VehicleService';

type Switches<Operation extends string> = Partial<Record<Operation, boolean>>;

/** Operations whose concurrent calls share one request. The others send one request per call. */
export interface ShareRequests {
  account?: Switches<'createVlAccount'>;
  password?: Switches<'getPasswordValidationRules'>;
  user?: Switches<'getUserProfile' | 'getPushNotificationPreference'>;
  config?: Switches<'getApiConfig'>;
  serverStatus?: Switches<'getServerStatus'>;
  cart?: Switches<
    | 'getCart'
    | 'getLightCart'
    | 'getLightCartWithoutRecalculate'
    | 'getPartialOrderItems'
    | 'deleteCart'
    | 'getFreeShippingThreshold'
    | 'getShippingMethod'
    | 'getPickupPerson'
    | 'getShippingAddress'
  >;
  address?: Switches<'fetchAddresses'>;
  checkout?: Switches<'getPaymentInstructions'>;
  recommendations?: Switches<'getBatteryRecommendationsQuestionnaire'>;
  survey?: Switches<'getSurveys'>;
  delivery?: Switches<'getDeliveryCosts'>;
  wallet?: Switches<'getCards'>;
  garage?: Switches<'getGarage' | 'getDefaultVehicleId'>;
  oilBundleBuilder?: Switches<'getRefinementOptions'>;
  store?: Switches<'getDefaultStoreId' | 'getClosestToUserStore'>;
  vehicle?: Switches<'getTypes'>;
  velmora?: Switches<
    'getProfile' | 'getCoupons' | 'getCombineCouponsConfig' | 'getGasRewardsConfig' | 'getGasRewardsBalance'
  >;
  category?: Switches<'getHamburgerMenuCategories'>;
  savedForLater?: Switches<'getSavedForLater'>;
  selfServiceBundleBuilder?: Switches<'getConfigurations'>;
}

/** Creates the authentication for a client under construction. The client calls it once. */
export type AuthStrategyBuilder<Auth extends AuthInterface> = (
  api: Api,
  /** Creates a client with the same options as this one, optionally with another auth strategy. */
  createNewClient: (authStrategy?: AuthStrategyBuilder<Auth>) => Client<Auth>,
  logger: Logger,
  performanceTracker: PerformanceTrackerInterface,
  cartWatcher: CartWatcherService,
) => Auth;

export interface ClientOptions<Auth extends AuthInterface> {
  api: ApiOptions;
  hooks?: ApiHooks;
  /** Reports whether the internet is reachable. Without it the client never assumes that it is offline. */
  networkStateSource?: NetworkStateSource;
  /** Creates the transport, such as a `PrimaryHttpClient`. */
  clientFactory: HttpClientFactory;
  /** Replaces the built-in logger that `api.useLogger` enables. */
  logger?: Logger;
  authStrategy: AuthStrategyBuilder<Auth>;
  performanceTracker?: PerformanceTrackerInterface;
  shareRequests?: ShareRequests;
  /** The card gateway. */
  paymentService: { baseUrl: string };
}

/** The entry point to the commerce API, with one service per area. */
export class Client<Auth extends AuthInterface = AuthInterface> {
  readonly networkStateService: NetworkStateService;
  readonly api: Api;
  readonly auth: Auth;

  readonly account!: AccountService;
  readonly password!: PasswordService;
  readonly user!: UserService;
  readonly config!: ConfigService;
  readonly productPricing!: ProductPricingService;
  readonly serverStatus!: ServerStatusService;
  readonly search!: SearchService;
  readonly cart!: CartService;
  readonly creditCard!: CreditCardService;
  readonly address!: AddressService;
  readonly checkout!: CheckoutService;
  readonly payPal!: PayPalService;
  readonly recommendations!: RecommendationsService;
  readonly survey!: SurveyService;
  readonly deal!: DealService;
  readonly delivery!: DeliveryService;
  readonly wallet!: WalletService;
  readonly garage!: GarageService;
  readonly giftCard!: GiftCardService;
  readonly oilBundleBuilder!: OilBundleBuilderService;
  readonly order!: OrderService;
  readonly orderCreationRequest!: OrderCreationRequestService;
  readonly orderConfirmation!: OrderConfirmationService;
  readonly product!: ProductService;
  readonly promo!: PromoService;
  readonly store!: StoreService;
  readonly vehicle!: VehicleService;
  readonly espot!: ESpotService;
  readonly component!: ComponentService;
  readonly velmora!: VelmoraService;
  readonly category!: CategoryService;
  readonly internalLinks!: InternalLinksService;
  readonly brakeBundleBuilder!: BrakeBundleBuilderService;
  readonly savedForLaterService!: SavedForLaterService;
  readonly selfServiceBundleBuilder!: SelfServiceBundleBuilder;
  readonly productCards!: ProductCardsService;

  /** A client that another one creates sends its requests through that one's `api`. */
  constructor(options: ClientOptions<Auth>, creator?: Pick<Client, 'api' | 'networkStateService'>) {
    const { hooks = {}, clientFactory, shareRequests: share = {} } = options;
    const cartWatcher = new CartWatcherService();
    this.networkStateService =
      creator?.networkStateService ??
      new NetworkStateService(options.networkStateSource ?? new NoopNetworkStateSource());
    const logger = options.logger ?? createLogger(options);
    this.api = creator?.api ?? new Api(options.api, hooks, this.networkStateService, clientFactory, logger);
    const { api } = this;
    this.auth = options.authStrategy(
      api,
      (authStrategy = options.authStrategy) => new Client({ ...options, authStrategy, logger }, this),
      logger,
      options.performanceTracker ?? new NoopPerformanceTracker(),
      cartWatcher,
    );
    const { auth } = this;

    // Shared by the cart and its promotion codes, so that their changes run strictly in sequence.
    const cartQueue = new ObservableQueue();
    // Services are created lazily: a program uses few of them, and a phone has to start fast.
    defineLazily<Client<Auth>>(this, {
      account: () => new AccountService(auth, share.account),
      password: () => new PasswordService(auth, share.password),
      user: () => new UserService(auth, share.user),
      config: () => new ConfigService(api, share.config),
      productPricing: () => new ProductPricingService(auth, logger),
      serverStatus: () => new ServerStatusService(api, share.serverStatus),
      search: () => new SearchService(auth, this.productPricing),
      cart: () => new CartService(auth, cartWatcher, share.cart, cartQueue),
      creditCard: () => new CreditCardService(auth, options.paymentService.baseUrl, clientFactory),
      address: () => new AddressService(auth, this.user, share.address),
      checkout: () => new CheckoutService(auth, this.creditCard, cartWatcher, share.checkout),
      payPal: () => new PayPalService(auth),
      recommendations: () => new RecommendationsService(auth, share.recommendations),
      survey: () => new SurveyService(auth, share.survey),
      deal: () => new DealService(auth),
      delivery: () => new DeliveryService(auth, share.delivery),
      wallet: () => new WalletService(auth, this.creditCard, share.wallet),
      garage: () => new GarageService(auth, share.garage),
      giftCard: () => new GiftCardService(auth),
      oilBundleBuilder: () => new OilBundleBuilderService(auth, share.oilBundleBuilder),
      order: () => new OrderService(auth),
      orderCreationRequest: () => new OrderCreationRequestService(auth),
      orderConfirmation: () => new OrderConfirmationService(this.order, this.orderCreationRequest),
      product: () => new ProductService(auth, this.search),
      promo: () => new PromoService(auth, cartWatcher, cartQueue),
      store: () => new StoreService(auth, this.product, share.store),
      vehicle: () => new VehicleService(auth, share.vehicle),
      espot: () => new ESpotService(auth),
      component: () => new ComponentService(auth),
      velmora: () => new VelmoraService(auth, share.velmora),
      category: () => new CategoryService(auth, share.category),
      internalLinks: () => new InternalLinksService(auth),
      brakeBundleBuilder: () => new BrakeBundleBuilderService(auth),
      savedForLaterService: () => new SavedForLaterService(auth, share.savedForLater),
      selfServiceBundleBuilder: () => new SelfServiceBundleBuilder(auth, share.selfServiceBundleBuilder),
      productCards: () => new ProductCardsService(auth),
    });
  }
}

function createLogger({
  api,
  hooks,
  clientFactory,
}: Pick<ClientOptions<never>, 'api' | 'hooks' | 'clientFactory'>) {
  if (!api.useLogger) return new NoopLogger();
  const { userAgent: appIdentifier, deviceInformation, bundleIdentifier } = api;
  return new LoggerService(
    { commonData: { appIdentifier, deviceInformation, bundleIdentifier } },
    { api, hooks, clientFactory },
  );
}
