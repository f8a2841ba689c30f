/*
 * Builds the website's pages as HTML strings. A function in websitePages receives the path and
 * query values of a request and looks up its item in the seed data; an undefined result is
 * answered as not found. Articles and products are turned into cards for the list pages, which
 * share one layout, and the pages get their header and footer from sitePage.
 */
import { websiteUrl } from '../addresses';
import { escapeHtml } from '../escapeHtml';
import { type Article, articlePath, articles } from '../seed/articles';
import { findCategory } from '../seed/categories';
import { findComponent } from '../seed/content/components';
import { brandNameOf, findProduct, products, type SeedProduct } from '../seed/products';
import { pictureUrl } from '../seed/products/productRecord';
import { toDollars } from '../world/money';
import { page } from './page';
import { toHtml } from './toHtml';

/** A URL's path and query parameters. */
export type Values = Record<string, string | undefined>;

/**
 * The pages of the retailer's website, by path. Each returns undefined when the requested item doesn't exist.
 */
export const websitePages: Record<string, (values: Values) => string | undefined> = {
  '/': () => cardsPage('Advice for your car', articles.map(articleCard)),
  '/r/search': ({ q = '' }) => {
    // An empty phrase splits into one empty word, which occurs in all articles, so the full list
    // appears.
    const words = q.toLowerCase().split(/\s+/);
    // All words must occur, in any order and in any field. "Jump starter" becomes "jump" and
    // "starter", which may stand in the title and the text respectively.
    const found = articles.filter((article) =>
      words.every((word) => JSON.stringify(article).toLowerCase().includes(word)),
    );
    return cardsPage(
      q ? `${found.length} ${found.length === 1 ? 'article' : 'articles'} about "${q}"` : 'How-To Articles',
      found.map(articleCard),
    );
  },
  '/r/advice/:slug': ({ slug }) => {
    const article = articles.find((known) => known.slug === slug);
    return article && articlePage(article);
  },
  '/o/:name': ({ name = '' }) => {
    // The address decides the component's key: "contact-us" looks up WEB_O_CONTACT_US, and the
    // page is titled "contact us".
    const content = findComponent(`WEB_O_${name.replaceAll('-', '_').toUpperCase()}`);
    return content && sitePage(name.replaceAll('-', ' '), toHtml(content));
  },
  '/:level(^c\\d$)/:slug/:groupId': ({ groupId = '' }) => {
    const category = findCategory(groupId);
    // A product belongs to the categories along its menu path, so a parent category also lists
    // what its subcategories hold. Categories are compared by identity, which needs findCategory
    // to return the same object that the paths contain.
    const found = products().filter(({ menuCategory }) =>
      menuCategory.path.some((above) => above === category),
    );
    // An unknown group gives undefined here, and a large category shows only its first 20
    // products.
    return category && cardsPage(category.name, found.slice(0, 20).map(productCard));
  },
  '/p/:slug/:id': ({ id = '' }) => {
    // Only the id finds the product. The slug is there for the address and may be anything.
    const product = findProduct(id);
    return product && productPage(product);
  },
  '/web/UserRegistrationForm': () =>
    sitePage(
      'Password Reset',
      '<h1>Password Reset</h1><p>The app does this too: choose "Forgot Password" where you sign in.</p>',
    ),
};

/**
 * Exported on its own because it has no path: the website's fallback handler sends it with status
 * 404.
 */
export const missingPage = () =>
  sitePage('Not found', '<h1>There is no such page</h1><p>Try our <a href="/r/search">articles</a>.</p>');

/** Wraps content in the site's header and footer, which the app hides around articles. */
const sitePage = (title: string, content: string) =>
  page({
    site: websiteUrl,
    title,
    content: `
      <header class="site-header">
        <a href="/">ORVANE</a>
        <form action="/r/search" style="flex: 1"><input name="q" placeholder="Search articles" aria-label="Search articles"></form>
      </header>
      <main>${content}</main>
      <footer class="site-footer"><a href="/o/help">Help</a><a href="/o/privacy-notice">Privacy</a><a href="/o/contact-us">Contact</a></footer>`,
  });

/**
 * What a list needs to know about an entry, so that articles and products can share cardsPage.
 */
interface Card {
  /**
   * The link and picture are addresses that go into the attributes as they are, whereas the title
   * and text are plain text that cardsPage escapes.
   */
  link: string;
  picture: string;
  title: string;
  text: string;
}

/**
 * The heading must be passed in unescaped, as the search does with its phrase; escaping it twice
 * would show the entities to the reader.
 */
const cardsPage = (heading: string, cards: Card[]) =>
  sitePage(
    heading,
    `<h1>${escapeHtml(heading)}</h1>${cards
      .map(
        ({ link, picture, title, text }) =>
          `<a class="card" href="${link}"><img src="${picture}" alt=""><span><b>${escapeHtml(title)}</b>${escapeHtml(text)}</span></a>`,
      )
      .join('')}`,
  );

/**
 * Seeded articles name their picture without folder or extension. The website draws it on request
 * from the resulting path.
 */
const articlePicture = ({ picture }: Article) => `/sandbox-images/${picture}.svg`;

const articleCard = (article: Article): Card => ({
  link: articlePath(article),
  picture: articlePicture(article),
  title: article.title,
  text: article.summary,
});

/**
 * A paragraph that starts with a heading tag is inserted as it is, because HTML doesn't allow a
 * heading inside a paragraph and the browser would close the paragraph early.
 */
const articlePage = (article: Article) =>
  sitePage(
    article.title,
    `<div class="page-title"><h1>${article.title}</h1></div>
    <p class="author">By ${article.author}</p>
    <p class="sub-title">${article.summary}</p>
    <div class="share-toolbox"><button class="plain">Share</button></div>
    <img src="${articlePicture(article)}" alt="">
    ${article.text.map((paragraph) => (paragraph.startsWith('<h2>') ? paragraph : `<p>${paragraph}</p>`)).join('')}
    <section class="comment-thread"><h2>Comments</h2><p>Nobody has written anything yet.</p></section>`,
  );

const nameOf = (product: SeedProduct) => `${brandNameOf(product)} ${product.productName}`;
/**
 * Two decimals are kept even for round amounts, so 12.5 dollars reads "$12.50".
 */
const priceOf = ({ salePrice }: SeedProduct) => `$${toDollars(salePrice).toFixed(2)}`;

/**
 * The product's kind fills the slug in its address, and the id after it is what the product page
 * looks up.
 */
const productCard = (product: SeedProduct): Card => ({
  link: `/p/${product.kind}/${product.id}`,
  picture: pictureUrl(product),
  title: nameOf(product),
  text: priceOf(product),
});

const productPage = (product: SeedProduct) =>
  sitePage(
    nameOf(product),
    `<img src="${pictureUrl(product)}" alt="" width="320" height="320">
    <h1>${escapeHtml(nameOf(product))}</h1>
    <p>Part ${product.partNumber}</p>
    <p><b>${priceOf(product)}</b></p>
    <p>${escapeHtml(product.about)}</p>`,
  );
