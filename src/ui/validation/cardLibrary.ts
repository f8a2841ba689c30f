/** The card brands and their rules. Only payment forms need the library, so it loads on first use. */
export const cardLibrary = () => require('card-validator') as typeof import('card-validator');
