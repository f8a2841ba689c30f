import { defaultHTMLElementModels, type Element } from '@native-html/render';
import { hasUnsafeScheme } from '@/core/texts/urlUtils';

/** Left out with everything in them: code, other documents, and what a text view can't show. */
const ignoredTags = [
  ...['script', 'style', 'template', 'base', 'link', 'meta'],
  ...['iframe', 'frame', 'object', 'embed', 'applet', 'svg', 'math', 'canvas', 'audio', 'video'],
  ...['form', 'input', 'button', 'select', 'textarea'],
];

/** Prepares one parsed element for the renderer, which itself never reads event attributes. */
export function cleanElement(element: Element): void {
  // The renderer's own `ignoredDomTags` would append a script's source to the text before it.
  if (ignoredTags.includes(element.name)) {
    Object.assign(element, { name: 'span', attribs: {}, children: [] });
    return;
  }
  const { href } = element.attribs;
  if (href && hasUnsafeScheme(href)) {
    element.attribs = {};
    element.name = 'span';
  }
  // The renderer would drop the text of a tag it doesn't know, and makers' descriptions still use <font> and <center>.
  if (!Object.hasOwn(defaultHTMLElementModels, element.name)) {
    element.name = element.name === 'center' ? 'div' : 'span';
  }
}
