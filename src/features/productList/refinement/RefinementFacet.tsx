import { CustomCollapsible } from '@/ui/display/CustomCollapsible';
import { Section } from '@/ui/display/Section';
import { type FilterHandlers, RefinementCheckBox, type RefinementOption } from './RefinementCheckBox';
import { refinementStyles } from './refinementStyles';

interface Props extends FilterHandlers {
  facetName: string;
  /** Shown while nothing is selected. */
  description?: string;
  options: RefinementOption[];
  selected: RefinementOption[];
  /** How the section starts. */
  collapsed?: boolean;
  isCollapsible?: boolean;
  noTopBorder?: boolean;
  isItemDisabled?: (option: RefinementOption) => boolean;
}

function byValue(one: RefinementOption, other: RefinementOption) {
  const [value, otherValue] = [one.value.toLowerCase(), other.value.toLowerCase()];
  return value < otherValue ? -1 : Number(value > otherValue);
}

/** A facet with a checkbox for each of its values. */
export function RefinementFacet({
  facetName,
  description,
  options,
  selected,
  selectFilter,
  deselectFilter,
  collapsed = true,
  isCollapsible = true,
  noTopBorder = false,
  isItemDisabled,
}: Props) {
  const shown = facetName === 'Brand' ? [...options].sort(byValue) : options;
  const summary = selected.map(({ value }) => value).join(', ') || description || undefined;
  const rows = shown.map((option, index) => (
    <RefinementCheckBox
      key={option.id}
      facetName={facetName}
      filterOption={option}
      selected={selected.some(({ id }) => id === option.id)}
      disabled={isItemDisabled?.(option)}
      last={index === shown.length - 1}
      selectFilter={selectFilter}
      deselectFilter={deselectFilter}
    />
  ));
  if (!isCollapsible) {
    return (
      <Section title={facetName} description={summary}>
        {rows}
      </Section>
    );
  }
  return (
    <CustomCollapsible
      title={facetName}
      description={summary}
      accessibilityLabel={summary ? `${facetName} ${summary}` : facetName}
      initiallyCollapsed={collapsed}
      unmountChildrenWhenCollapsed
      containerStyle={refinementStyles.section}
      headerStyle={!noTopBorder && refinementStyles.lineAbove}
    >
      {rows}
    </CustomCollapsible>
  );
}
