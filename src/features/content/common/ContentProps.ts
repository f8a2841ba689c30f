import type { BasicComponent } from '@client/contract/content/component';

/** The props of the renderer for one type of component: the record's parameters, and where it is shown. */
export type ContentProps<Type extends BasicComponent['type']> = Extract<
  BasicComponent,
  { type: Type }
>['parameters'] & {
  /** The site that relative addresses belong to. */
  baseUrl?: string;
  contentWidth?: number;
};
