export interface SubCategory {
  id: number;
  name: string;
}

export interface Category extends SubCategory {
  imageUrl?: string;
  subCategories?: readonly SubCategory[];
}

export interface CategoriesFilterProps {
  title: string;
  items: readonly Category[];
  /** How many show before the switch for all of them. 0 shows all. */
  limit?: number;
  showMoreText?: string;
  showLessText?: string;
}
