import { useState } from 'react';
import { ContolledCollapsible, type ContolledCollapsibleProps } from './ContolledCollapsible';

interface Props extends Omit<ContolledCollapsibleProps, 'collapsed' | 'setCollapsed'> {
  initiallyCollapsed?: boolean;
}

/** A collapsible section that keeps its own state. */
export function CustomCollapsible({ initiallyCollapsed = false, ...rest }: Props) {
  const [collapsed, setCollapsed] = useState(initiallyCollapsed);
  return <ContolledCollapsible {...rest} collapsed={collapsed} setCollapsed={setCollapsed} />;
}
