/*
 * Answers category requests from the seeded tree: one route lists the menu, the other finds a
 * single group and reshapes its seed entry into the contract's own, parent and child infos.
 */
import type { Category, CategoryInfo, ProductCategory } from '@client/contract/catalog/category';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { categoryMenu, findCategory, type SeedCategory } from '../seed/categories';

export function categoriesArea(api: FastifyInstance) {
  api.get('/hamburgerMenuCategories', (): ProductCategory[] => categoryMenu());

  api.get<{ Params: { groupId: string } }>('/categories/:groupId', ({ params }): Category => {
    const category = findCategory(params.groupId);
    if (!category) throw new ApiError(NotFoundError, `There is no category ${params.groupId}.`);
    // The path's last entry is dropped, so a path of three gives the parents L1 and L2. Without
    // child categories, subCategories stays undefined.
    return {
      categoryInfo: infoOf(category),
      parentCategories: category.path
        .slice(0, -1)
        .map((parent, index) => ({ ...infoOf(parent), level: `L${index + 1}` })),
      subCategories: category.categories?.map(infoOf),
    };
  });
}

const infoOf = ({ id, groupId, name, url }: SeedCategory): CategoryInfo => ({ id, groupId, name, url });
