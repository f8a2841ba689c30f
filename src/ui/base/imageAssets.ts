import type { ImageSourcePropType } from 'react-native';

type Picture = ImageSourcePropType;

// The pictures that ship with the app.
export const brandedHero: Picture = require('@/assets/images/home/branded-hero.png');
export const exampleReceiptOnline: Picture = require('@/assets/images/example-receipt-online.png');
export const exampleReceiptOrvaneStore: Picture = require('@/assets/images/example-receipt-orvane-store.png');
export const exampleReceiptBrindlexStore: Picture = require('@/assets/images/example-receipt-brindlex-store.png');
export const giftCard: Picture = require('@/assets/images/gift-card.png');
export const lastNameLocation: Picture = require('@/assets/images/last-name-location.png');
export const orderNumberLocation: Picture = require('@/assets/images/order-number-location.png');
export const remoteMaintenance: Picture = require('@/assets/images/remote-maintenance.png');
export const serviceMaintenance: Picture = require('@/assets/images/service-maintenance.png');
export const velmoraSlide: Picture = require('@/assets/images/velmora-slide.png');
export const tesla: Picture = require('@/assets/images/tesla.png');
