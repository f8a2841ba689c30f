/** Knows the card brands and their rules. Only payment forms need it, so it is evaluated when first asked. */
export const cardLibrary = () => require('card-validator') as typeof import('card-validator');
