import { uuid } from '@client/core/util/uuid';
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from './RootState';

export interface RecommendationsState {
  /** Sent with requests for recommendations; empty until the first user is known. */
  trackingId: string;
}

export const actions = { generateTrackingId: createAction('GENERATE_TRACKING_ID') };
export const { generateTrackingId } = actions;

const initialState: RecommendationsState = { trackingId: '' };

export const recommendationsReducer = createReducer(initialState, (builder) => {
  builder.addCase(generateTrackingId, () => ({ trackingId: uuid() }));
});

export const getTrackingId = ({ recommendations }: RootState) => recommendations.trackingId;
