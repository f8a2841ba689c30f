/*
 * Walks through nested parameters and joins the HTML of what it finds. The key that a text stands
 * under decides its markup, and values that match no rule give an empty string.
 */
import type { Component } from '@client/contract/content/component';
import { escapeHtml } from '../escapeHtml';

/** Renders the texts, pictures and links of managed content in order, which is all that the website needs. */
export const toHtml = ({ parameters }: Pick<Component, 'parameters'>) => write('', parameters);

function write(key: string, value: unknown): string {
  // Entries inherit the key of their list, so a list of texts under "images" becomes a series of
  // pictures.
  if (Array.isArray(value)) return value.map((entry) => write(key, entry)).join('\n');
  if (typeof value === 'object' && value) return writeRecord(value);
  if (typeof value !== 'string' || !value) return '';
  // The first match wins: "imageUrl" has to become a picture, not a link, and "headerText" a
  // heading, not a paragraph.
  if (/image|picture/i.test(key)) return `<img src="${escapeHtml(value)}" alt="">`;
  if (/link|url|action/i.test(key)) return `<p><a href="${escapeHtml(value)}">Read more</a></p>`;
  if (/title|heading|header|boldText/i.test(key)) return `<h2>${escapeHtml(value)}</h2>`;
  return /text|content|body/i.test(key) ? `<p>${fromMarkdown(value)}</p>` : '';
}

function writeRecord({
  titleBold = '',
  titleThin = '',
  ...others
}: {
  titleBold?: string;
  titleThin?: string;
}) {
  // Both halves of a split title form one heading ahead of the rest, wherever they stood in the
  // record.
  return [
    write('title', `${titleBold} ${titleThin}`.trim()),
    ...Object.entries(others).map(([key, value]) => write(key, value)),
  ].join('\n');
}

/**
 * Plain text is escaped first, because escaping afterwards would also destroy the tags added here.
 * Text that starts with "<" is taken as HTML already.
 */
const fromMarkdown = (text: string) =>
  (text.startsWith('<') ? text : escapeHtml(text))
    .replace(/\*\*(.+?)\*\*/g, '<b>$1</b>')
    .replace(/\[(.+?)\]\((.+?)\)/g, '<a href="$2">$1</a>')
    .replace(/\n\s*/g, '<br>');
