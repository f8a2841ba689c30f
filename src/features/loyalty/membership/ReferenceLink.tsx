import { useSelector } from 'react-redux';
import type { ReferenceKey } from '@/core/config/ReferenceKey';
import { getAppConfigUrl } from '@/core/store/config';
import { Link } from '@/ui/base/Link';
import { typography } from '@/ui/base/typography';

interface Props {
  reference: ReferenceKey;
  accessibilityLabel?: string;
  children: string;
}

/** A link within small print to one of the app configuration's legal pages. */
export function ReferenceLink({ reference, ...rest }: Props) {
  const url = useSelector(getAppConfigUrl(reference));
  return <Link {...rest} href={url} underlined style={typography.caption} />;
}
