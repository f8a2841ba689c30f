import type { Fiber } from '../../navigationOf';
import type { Callback, Engine, ReportFault } from './engine';

/** What React describes to the native side. A change makes a new node with the same tag. */
export interface View {
  tag: number;
  type: string;
  props: Record<string, unknown>;
  children: View[];
  /** React's own record of the element, to which events are addressed. */
  fiber: Fiber;
}

export const screenSize = { width: 390, height: 844 };
/** Whatever scrolls down is taken to be as long as the home screen, so that its end is out of sight until `scrollToEnd`. */
const columnHeight = 2000;

/** There is no layout: every view is as wide as the screen, and tall enough for lists to render some rows. */
function sizeOf({ props }: View) {
  const guess = props.flex || props.flexGrow ? 600 : 100;
  return { width: screenSize.width, height: typeof props.height === 'number' ? props.height : guess };
}

export const measuring = {
  measure: (view: View, done: Callback) => done(0, 0, sizeOf(view).width, sizeOf(view).height, 0, 0),
  measureInWindow: (view: View, done: Callback) => done(0, 0, sizeOf(view).width, sizeOf(view).height),
  measureLayout: (view: View, _parent: View, _fail: Callback, done: Callback) =>
    measuring.measureInWindow(view, done),
  getBoundingClientRect: (view: View) => [0, 0, sizeOf(view).width, sizeOf(view).height],
};

export const textOf = (view: View): string =>
  view.type === 'RCTRawText' ? String(view.props.text) : view.children.map(textOf).join('');

const holdsText = ({ type }: View) => /^RCT(Virtual|Selectable)?Text$|TextInput/.test(type);
const isScroller = ({ type }: View) => type.endsWith('ScrollView');
const isRow = (view: View) => isScroller(view) && view.children[0]?.props.flexDirection === 'row';
const isColumn = (view: View) => isScroller(view) && !isRow(view);
const isModal = ({ type }: View) => type.endsWith('ModalHostView');

/**
 * Whether the phone makes a view for it: one that only arranges its children is left out, and they go into the next one
 * around it.
 */
const isMade = (props: View['props']) =>
  props.collapsable === false ||
  ['none', 'box-only'].includes(String(props.pointerEvents)) ||
  (props.opacity ?? 1) !== 1 ||
  (props.overflow ?? 'visible') !== 'visible' ||
  (props.importantForAccessibility ?? 'auto') !== 'auto' ||
  props.display === 'none' ||
  props.zIndex != null ||
  Object.entries(props).some(
    ([name, value]) => value && /^(on(?!Layout)|accessible$|nativeID|transform)/.test(name),
  );
/** What a move would interrupt. */
const isSensitive = ({ type }: View) => /TextInput|WebView/.test(type);

const allChildren = (view: View) => view.children;
/** The top screen of a stack covers the others. */
const shownChildren = (view: View) =>
  view.type === 'RNSScreenStack' ? view.children.slice(-1) : view.children;
const touchableChildren = (view: View) =>
  view.props.pointerEvents === 'box-only' ? [] : shownChildren(view);
const flatten = (views: View[], childrenOf: typeof allChildren): View[] =>
  views.flatMap((view) => [view, ...flatten(childrenOf(view), childrenOf)]);

/**
 * The native half of React Native's renderer: it keeps the view tree and emits the events that views send on
 * their own.
 */
export function createViews(engine: Engine, reportFault: ReportFault) {
  let roots: View[] = [];
  let dispatch: (fiber: Fiber, event: string, payload: object) => void;
  const announced = new Set<string>();
  let commits = 0;
  /** The last script that the app has run in a web view. No web page loads here. */
  let injectedScript = '';
  const all = () => flatten(roots, allChildren);

  const send = (view: View, event: string, payload = {}) =>
    engine.call(() => dispatch(view.fiber, event, { target: view.tag, ...payload }));

  function sendOnce(view: View, event: string, payload?: object) {
    const key = `${view.tag} ${event}`;
    if (!announced.has(key)) engine.later(() => send(view, event, payload));
    announced.add(key);
  }

  function mount(view: View) {
    const { type, props, children } = view;
    for (const child of holdsText(view) ? [] : children) {
      if (child.type === 'RCTRawText') reportFault(`Text outside <Text>: "${textOf(child)}" in ${type}`);
    }
    const [content] = children;
    if (isColumn(view) && content?.props.onLayout)
      sendOnce(content, 'topLayout', { layout: { x: 0, y: 0, ...screenSize, height: columnHeight } });
    // At one spot, a row's cards would never fill the screen, and the row would go on rendering to its end.
    for (const [index, card] of (isRow(view) ? (content?.children ?? []) : []).entries())
      sendOnce(card, 'topLayout', { layout: { x: index * screenSize.width, y: 0, ...sizeOf(card) } });
    if (props.onLayout) sendOnce(view, 'topLayout', { layout: { x: 0, y: 0, ...sizeOf(view) } });
    if (type === 'RNSScreen') sendOnce(view, 'topAppear');
    if (isModal(view)) sendOnce(view, props.visible === false ? 'topDismiss' : 'topShow');
  }

  function clone(view: View, children: View[], changes?: object): View {
    const props = { ...view.props, ...changes };
    if (view.type === 'RCTView' && isMade(view.props) !== isMade(props)) {
      const moved = flatten(view.children, allChildren).find(isSensitive);
      if (moved) {
        reportFault(
          `${JSON.stringify(changes)} moves a ${moved.type} in the phone's tree: add collapsable={false}`,
        );
      }
    }
    return { ...view, props, children: [...children] };
  }

  const uiManager = {
    createNode: (
      tag: number,
      type: string,
      _root: number,
      props: View['props'] | null,
      fiber: Fiber,
    ): View => ({
      tag,
      type,
      props: props ?? {},
      children: [],
      fiber,
    }),
    cloneNodeWithNewProps: (view: View, props: object) => clone(view, view.children, props),
    cloneNodeWithNewChildren: (view: View) => clone(view, []),
    cloneNodeWithNewChildrenAndProps: (view: View, props: object) => clone(view, [], props),
    appendChild: (parent: View, child: View) => parent.children.push(child),
    createChildSet: (): View[] => [],
    appendChildToSet: (set: View[], child: View) => set.push(child),
    completeRoot(_root: number, set: View[]) {
      roots = set;
      commits += 1;
      for (const view of all()) mount(view);
    },
    registerEventHandler(handler: typeof dispatch) {
      dispatch = handler;
    },
    findShadowNodeByTag_DEPRECATED: (tag: number) => all().find((view) => view.tag === tag),
    ...measuring,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_DefaultEventPriority: 32,
    unstable_getCurrentEventPriority: () => 32,
    dispatchCommand(_view: View, name: string, [argument]: unknown[]) {
      if (name === 'injectJavaScript') injectedScript = String(argument);
    },
    setIsJSResponder() {},
    setNativeProps() {},
    sendAccessibilityEvent() {},
    configureNextLayoutAnimation() {},
  };

  return {
    globals: { nativeFabricUIManager: uiManager, __nativeComponentRegistry__hasComponent: () => true },
    send,
    injectedScript: () => injectedScript,
    /** How often React has changed the views. */
    countCommits: () => commits,
    /** Scrolls whatever can be scrolled down on the open screen. */
    scrollToEnd() {
      for (const view of flatten(roots, shownChildren).filter(isColumn)) {
        const { height } = sizeOf(view);
        send(view, 'topScroll', {
          contentOffset: { x: 0, y: columnHeight - height },
          contentSize: { ...screenSize, height: columnHeight },
          layoutMeasurement: { ...screenSize, height },
          zoomScale: 1,
        });
      }
    },
    /** The views of the open screen and of anything on top of it. */
    shown: () => flatten(roots, shownChildren),
    /** The views that a finger can reach: those of the topmost modal, or else of the open screen. */
    reachable() {
      const modal = all().findLast((view) => isModal(view) && view.props.visible !== false);
      return flatten(modal ? [modal] : roots, touchableChildren);
    },
  };
}
