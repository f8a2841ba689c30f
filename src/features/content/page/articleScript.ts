import { parseUrl } from '@/core/texts/parseUrl';
import { buildConfig } from '@/platform/runtime/buildConfig';

/** Gives slower phones time to apply the styles before the page is shown. */
const STYLING_DELAY_MS = 300;

/** The parts of the website's article template that the app replaces or doesn't need. */
const hiddenSelectors = [
  '.site-header',
  '.share-toolbox',
  '.author + .sub-title',
  '.comment-thread',
  '.site-footer',
];

const articleStyles = `
  body { margin-top: 0 !important; padding-top: 0 !important }
  .page-title { margin-top: 0 !important }
  iframe { max-width: 100% !important }
  ${hiddenSelectors.join(', ')} { display: none !important }`;

/**
 * Runs in the loaded article: hides the website's frame, passes its links to the app, and reports when that
 * is done.
 */
export const articleScript = `(function () {
  function post(message) {
    window.ReactNativeWebView.postMessage(JSON.stringify(message));
  }

  var style = document.createElement('style');
  style.textContent = ${JSON.stringify(articleStyles)};
  document.head.appendChild(style);

  document.querySelectorAll('a').forEach(function (element) {
    element.addEventListener('click', function (event) {
      event.preventDefault();
      var link = event.target.closest('a');
      if (link && link.href) post({ type: 'link', href: link.href });
    });
  });

  setTimeout(function () {
    post({ type: 'page loaded' });
  }, ${STYLING_DELAY_MS});
})();
true;`;

type ArticleMessage = { type: 'page loaded' } | { type: 'link'; href: string };

/** Reads a message from the page at `url`. Any script there can post one, so only the website's links are trusted. */
export function readArticleMessage({ data, url }: { data: string; url: string }): ArticleMessage | undefined {
  const { type, href } = parseJson(data) ?? {};
  if (type === 'page loaded') return { type };
  return type === 'link' && typeof href === 'string' && isWebsitePage(url) ? { type, href } : undefined;
}

function parseJson(text: string): { type?: unknown; href?: unknown } | null {
  try {
    return JSON.parse(text);
  } catch {
    // The page's other scripts post messages of their own.
    return null;
  }
}

function isWebsitePage(url: string): boolean {
  const { scheme, hostName = '' } = parseUrl(url);
  return scheme === 'https' && `.${hostName}`.endsWith(`.${buildConfig('ASSOCIATED_ORV_WEBSITE_DOMAIN')}`);
}
