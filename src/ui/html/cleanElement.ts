import { defaultHTMLElementModels, type Element } from '@native-html/render';
import { hasUnsafeScheme } from '@/core/texts/urlUtils';

/** Left out with everything in them: code, other documents, and what a text view can't show. */
const ignoredTags = [
  ...['script', 'style', 'template', 'base', 'link', 'meta'],
  ...['iframe', 'frame', 'object', 'embed', 'applet', 'svg', 'math', 'canvas', 'audio', 'video', 'source'],
  ...['form', 'input', 'button', 'select', 'textarea'],
];

const plainBlockTags = ['center', 'details', 'summary'];

/** A picture may be embedded, but not be one of the phone's files. */
const isUnsafePicture = (src: string) => hasUnsafeScheme(src) && !src.startsWith('data:image/');

/** Prepares one parsed element for the renderer, which itself never reads event attributes. */
export function cleanElement(element: Element): void {
  const { href, src } = element.attribs;
  // The renderer's own `ignoredDomTags` would append a script's source to the text before it.
  if (ignoredTags.includes(element.name) || (src && isUnsafePicture(src))) {
    Object.assign(element, { name: 'span', attribs: {}, children: [] });
    return;
  }
  if (href && hasUnsafeScheme(href)) {
    element.attribs = {};
    element.name = 'span';
  }
  // The renderer would drop the text of a tag it can't show, and makers' descriptions still use <font> and <center>.
  if (plainBlockTags.includes(element.name)) element.name = 'div';
  else if (element.name === 'label' || !Object.hasOwn(defaultHTMLElementModels, element.name))
    element.name = 'span';
}
