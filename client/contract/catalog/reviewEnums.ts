/** The sort orders of the review list and the question list. */
export enum SortingCriteria {
  MostHelpful = 'MostHelpful',
  Newest = 'Newest',
  Oldest = 'Oldest',
  HighestRating = 'HighestRating',
  LowestRating = 'LowestRating',
  Image = 'MediaSort',
}
