import { addListener, initial, setItems } from 'expo-quick-actions';

export interface QuickAction {
  /** Tells the actions apart. */
  type: string;
  title: string;
  /** A picture among the native resources of the app. */
  icon: string;
  userInfo: { url: string };
}

type TappedAction = Pick<QuickAction, 'type' | 'title'>;

let launchedBy = initial;

/** The shortcuts that the phone offers on the app's icon. */
export const quickActions = {
  setItems: (actions: QuickAction[]): Promise<void> =>
    setItems(actions.map(({ type, title, icon, userInfo }) => ({ id: type, title, icon, params: userInfo }))),

  /** The action that launched the app, to the first who asks. */
  async popInitialAction(): Promise<TappedAction | undefined> {
    const action = launchedBy;
    launchedBy = undefined;
    return action && { type: action.id, title: action.title };
  },

  /** Told of each action that is tapped while the app runs. Gives the function that stops the listener. */
  addListener(onTap: (action: TappedAction) => void): () => void {
    const subscription = addListener(({ id, title }) => onTap({ type: id, title }));
    return () => subscription.remove();
  },
};
