export const tooManyLocationsMessage = 'Your cart has items set for pickup at more than one store location.';

export const zipCannotBeChangedMessage =
  'To ensure delivery is available in your area you can change delivery ZIP code only from your cart.';

export const pickupPersonMessage =
  'Pickup Person MUST bring a digital or printed copy of the confirmation email and a valid government-issued photo ID to pick up your order.';
