import { useState } from 'react';
import { ContolledCollapsible, type ContolledCollapsibleProps } from './ContolledCollapsible';

type CustomCollapsibleProps = Omit<ContolledCollapsibleProps, 'collapsed' | 'setCollapsed'> & {
  initiallyCollapsed?: boolean;
};

/** A collapsible section that keeps its own state. */
export function CustomCollapsible({ initiallyCollapsed = false, ...rest }: CustomCollapsibleProps) {
  const [collapsed, setCollapsed] = useState(initiallyCollapsed);
  return <ContolledCollapsible {...rest} collapsed={collapsed} setCollapsed={setCollapsed} />;
}
