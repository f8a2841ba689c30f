/** The review's name in analytics events. */
export const reviewList = { listName: 'oil bundle builder', listId: 'bundle review' };
