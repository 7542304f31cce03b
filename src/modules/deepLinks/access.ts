/*
 * Pairs each condition for opening a linked page with the reason to give when it is not met. A
 * condition is a selector on the state; the reason becomes part of the error page's text keys, as
 * in error_page.no_catalog_access.title.
 */
import { isCatalogActivatedSelector } from '@/modules/catalog/selectors';
import { hasAccessToCommunitySelector } from '@/modules/community/selectors';
import { isObjectivesActivatedSelector } from '@/modules/objectives/selectors';
import { isResourcesActivatedSelector } from '@/modules/resources/selectors';
import type { Access } from './types';

/**
 * For pages without a condition of their own: isGranted ignores the state.
 */
export const always: Access = { isGranted: () => true, refusal: 'general_error' };
export const ifCatalog: Access = { isGranted: isCatalogActivatedSelector, refusal: 'no_catalog_access' };
export const ifCommunity: Access = { isGranted: hasAccessToCommunitySelector, refusal: 'no_community_access' };
export const ifObjectives: Access = { isGranted: isObjectivesActivatedSelector, refusal: 'no_objectives_access' };
export const ifResources: Access = { isGranted: isResourcesActivatedSelector, refusal: 'no_resources_access' };
