/**
 * The gate that every change to the cart, its address or its promotions passes. It runs `action` at once, or only after
 * the shopper has agreed to lose the payment that they entered; when they decline, it runs `onCancel`.
 */
export type UpdateGate = (action: () => void, onCancel?: () => void) => void;
