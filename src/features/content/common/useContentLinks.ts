import { useNavigation } from '@react-navigation/native';
import { asText } from '@/core/texts/asText';
import { hasUnsafeScheme } from '@/core/texts/urlUtils';
import { useAppActions } from '@/ui/base/useAppActions';
import { resolveLink } from './resolveLink';

/** Runs the links of a record or an article as app actions. An empty or unsafe link does nothing. */
export function useContentLinks(baseUrl?: string) {
  const { createAndExecuteAppAction } = useAppActions();
  const navigation = useNavigation();
  const followAsIs = (link: string | undefined) => {
    const url = asText(link);
    // A covered screen opens nothing: content pages are pushed, so a double tap would open two.
    if (navigation.isFocused() && !hasUnsafeScheme(url)) createAndExecuteAppAction(url);
  };
  return {
    /** Resolves the link against `baseUrl` first. */
    follow(link: string | undefined) {
      const url = asText(link);
      followAsIs(url && resolveLink(url, asText(baseUrl) || undefined));
    },
    followAsIs,
  };
}
