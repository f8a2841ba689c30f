/*
 * Looks up a piece of managed content by its id in the seed and returns it unchanged, or answers
 * with NotFoundError if the seed has none.
 */
import type { Component } from '@client/contract/content/component';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { findComponent } from '../seed/content/components';

/** Routes for managed content: pages and parts of screens. */
export function contentArea(api: FastifyInstance) {
  api.get<{ Params: { componentId: string } }>('/component/:componentId', ({ params }): Component => {
    const component = findComponent(params.componentId);
    if (!component) throw new ApiError(NotFoundError, `There is no content ${params.componentId}.`);
    return component;
  });
}
