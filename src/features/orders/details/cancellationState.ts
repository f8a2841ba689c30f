import type { BaseOrderDetails } from '@client/contract/commerce/order';
import { BadRequestError } from '@client/contract/errors/typedErrors';
import { buildConfig } from '@/platform/runtime/buildConfig';

export enum ModalState {
  CANCELLATION_IN_PROGRESS,
  ISPU_CANCELLATION_SUBMITTED,
  ISPU_CANCELLATION_UNAVAILABLE,
  STH_CANCELLATION_SUBMITTED,
  STH_CANCELLATION_UNAVAILABLE,
  GENERIC_CANCELLATION_ERROR,
}

export function getErrorModalState(order: BaseOrderDetails, error: unknown) {
  if (!(error instanceof BadRequestError)) return ModalState.GENERIC_CANCELLATION_ERROR;
  return order.ispuItems?.length > 0
    ? ModalState.ISPU_CANCELLATION_UNAVAILABLE
    : ModalState.STH_CANCELLATION_UNAVAILABLE;
}

export const helpDeskArticle = (name: string) => `${buildConfig('HELP_DESK_URL') ?? ''}/s/article/${name}`;
