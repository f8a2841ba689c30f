/**
 * The gate that every change to the cart, its address or its promotions passes. It runs `action` at once, or only after
 * the shopper has agreed to lose the payment that they entered; when they decline, it runs `onCancel`. They may have left
 * by then, so an action that opens a screen has to ask first whether its own is still in front.
 */
export type UpdateGate = (action: () => void, onCancel?: () => void) => void;
