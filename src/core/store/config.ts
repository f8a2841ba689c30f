import { createAction, createReducer, createSelector } from '@reduxjs/toolkit';
import { AppConfigService } from '../config/AppConfigService';
import type { ReferenceKey } from '../config/ReferenceKey';
import { asText } from '../texts/asText';
import { resolveUrl } from '../texts/urlUtils';
import { carrying, createAsyncActions } from './createActions';
import type { RootState } from './RootState';

/** The links to the website by their keys. The flag that can replace the built-in ones may leave some out. */
export type References = Record<string, { action: string; title: string } | null | undefined>;

export interface ConfigState {
  /** The website that the references' addresses are relative to. */
  source: string;
  references: References;
  /** Maintenance announced through a flag. */
  isInRemoteMaintenance: boolean;
  /** The server isn't responding properly. */
  isInServiceMaintenance: boolean;
  isVersionSupported: boolean;
}

export const actions = {
  getSourceUrl: createAsyncActions('GET_SOURCE_URL', carrying<void>, carrying<string>),
  getServerStatus: createAsyncActions('GET_SERVER_STATUS', carrying<void>, carrying<number>),
  setRemoteMaintenance: createAction('SET_REMOTE_MAINTENANCE', carrying<boolean>),
  setServiceMaintenance: createAction('SET_SERVICE_MAINTENANCE', carrying<boolean>),
  setIsVersionSupported: createAction('SET_IS_VERSION_SUPPORTED', carrying<boolean>),
  setReferences: createAction('SET_REFERENCES', carrying<References>),
};

const initialState: ConfigState = {
  source: AppConfigService.defaultSource,
  references: AppConfigService.defaultReferences,
  isInRemoteMaintenance: false,
  isInServiceMaintenance: false,
  isVersionSupported: true,
};

export const configReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.getServerStatus.success, (state) => {
      state.isInServiceMaintenance = false;
    })
    .addCase(actions.getServerStatus.failure, (state) => {
      state.isInServiceMaintenance = true;
    })
    .addCase(actions.getSourceUrl.success, (state, { payload }) => {
      state.source = payload;
    })
    .addCase(actions.setReferences, (state, { payload }) => {
      state.references = payload;
    })
    .addCase(actions.setRemoteMaintenance, (state, { payload }) => {
      state.isInRemoteMaintenance = payload;
    })
    .addCase(actions.setServiceMaintenance, (state, { payload }) => {
      state.isInServiceMaintenance = payload;
    })
    .addCase(actions.setIsVersionSupported, (state, { payload }) => {
      state.isVersionSupported = payload;
    });
});

export const getSource = ({ config }: RootState) => config.source;
export const getIsInRemoteMaintenance = ({ config }: RootState) => config.isInRemoteMaintenance;
export const getIsInServiceMaintenance = ({ config }: RootState) => config.isInServiceMaintenance;
export const getIsVersionSupported = ({ config }: RootState) => config.isVersionSupported;
export const getIsInMaintenance = ({ config }: RootState) =>
  config.isInRemoteMaintenance || config.isInServiceMaintenance;

const getReferences = ({ config }: RootState) => config.references;

/** The flag's records arrive unchecked: one without an address counts as missing. */
const getUrl = (reference: References[string], source: string): string | undefined => {
  const action = asText(reference?.action);
  return action ? resolveUrl(action, source) : undefined;
};

/**
 * Creates a selector for a reference's URL, falling back to the website's URL if there is no such reference:
 * `useSelector(getAppConfigUrl(ReferenceKey.WARRANTIES))`.
 */
export const getAppConfigUrl = (key: ReferenceKey) =>
  createSelector(
    [getSource, (state: RootState) => getReferences(state)[key]],
    (source, reference) => getUrl(reference, source) ?? source,
  );

const getUrls = createSelector([getSource, getReferences], (source, references) => {
  const urls: Partial<Record<string, string>> = {};
  for (const [key, reference] of Object.entries(references)) {
    const url = getUrl(reference, source);
    if (url) urls[key] = url;
  }
  return urls;
});

/** Creates a selector for all reference URLs by key. */
export const getAppConfigUrls = () => getUrls;
