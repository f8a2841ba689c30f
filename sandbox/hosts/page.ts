import { escapeHtml } from '../escapeHtml';

/**
 * The body's top padding of 64px matches the height of .site-header. That header is fixed and
 * would otherwise cover the start of the page, so the two values have to change together.
 */
const style = `
  * { box-sizing: border-box }
  body { margin: 0; font: 16px/1.5 Jost, Futura, 'Helvetica Neue', Arial, sans-serif; color: #1e1e1e; background: #fff }
  body:has(.site-header) { padding-top: 64px }
  a { color: #0774bf }
  img, iframe { max-width: 100%; border: 0 }
  h1 { margin: 0; font-size: 28px; line-height: 1.2 }
  h2 { margin: 24px 0 8px; font-size: 20px }
  li { margin-bottom: 8px }
  button { padding: 12px 24px; border: 0; border-radius: 4px; background: #fc0; font: inherit; font-weight: 600; cursor: pointer }
  button.plain { background: #f2f2f2 }
  input, textarea { width: 100%; padding: 12px; border: 1px solid #afafaf; border-radius: 4px; font: inherit }
  main { max-width: 720px; margin: 0 auto; padding: 16px }
  .site-header { position: fixed; inset: 0 0 auto; z-index: 1; display: flex; align-items: center; gap: 16px; height: 64px; padding: 0 16px; background: #fc0 }
  .site-header a { color: inherit; font-weight: 700; text-decoration: none }
  .site-footer { margin-top: 32px; padding: 24px 16px; background: #1e1e1e; color: #fff; font-size: 14px }
  .site-footer a { margin-right: 16px; color: #fc0 }
  .card { display: flex; gap: 16px; align-items: center; margin: 16px 0; color: inherit; text-decoration: none }
  .card img { width: 112px; height: 84px; object-fit: cover; border-radius: 8px }
  .card b, .card span { display: block }`;

// In the browser preview, pages are served under /__sandbox/. This keeps their links and searches there,
// unless the app intercepts them.
const staySandboxed = `
  if (location.pathname.startsWith('/__sandbox/')) {
    const open = (url) => { location.href = url.replace('https:/', location.origin + '/__sandbox') };
    addEventListener('click', (event) => {
      const link = event.target.closest('a[href^="/"], a[href^="https:"]');
      if (!link || event.defaultPrevented) return;
      event.preventDefault();
      open(link.href);
    });
    addEventListener('submit', (event) => {
      if (event.defaultPrevented || event.target.method !== 'get') return;
      event.preventDefault();
      open(event.target.action + '?' + new URLSearchParams(new FormData(event.target)));
    });
  }`;

/**
 * The site is given without a trailing slash, because the template adds one. When it is absent or
 * empty, no base element is written and links resolve against the page's own address.
 */
interface Page {
  title: string;
  /** HTML. */
  content: string;
  /** The site that the page belongs to. Relative links and pictures resolve against it. */
  site?: string;
}

/** Renders a web page in the retailer's branding. */
export const page = ({ title, content, site }: Page) => `<!doctype html>
<html lang="en">
<head>
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>${escapeHtml(title)}</title>
  ${site ? `<base href="${site}/">` : ''}
  <style>${style}</style>
</head>
<body>
${content}
<script>${staySandboxed}</script>
</body>
</html>`;
