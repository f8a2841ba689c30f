import { addListener, initial, setItems } from 'expo-quick-actions';

export interface QuickAction {
  /** Identifies the action. */
  type: string;
  title: string;
  /** The name of an image in the app's native resources. */
  icon: string;
  userInfo: { url: string };
}

type TappedAction = Pick<QuickAction, 'type' | 'title'>;

let launchedBy = initial;

/** The shortcuts that the phone offers on the app's icon. */
export const quickActions = {
  setItems: (actions: QuickAction[]): Promise<void> =>
    setItems(actions.map(({ type, title, icon, userInfo }) => ({ id: type, title, icon, params: userInfo }))),

  /** Returns the action that launched the app, to the first caller only. */
  async popInitialAction(): Promise<TappedAction | undefined> {
    const action = launchedBy;
    launchedBy = undefined;
    return action && { type: action.id, title: action.title };
  },

  /** Listens for actions tapped while the app is running. Returns a function that removes the listener. */
  addListener(onTap: (action: TappedAction) => void): () => void {
    const subscription = addListener(({ id, title }) => onTap({ type: id, title }));
    return () => subscription.remove();
  },
};
