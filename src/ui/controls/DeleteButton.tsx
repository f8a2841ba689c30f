import { HeaderButton } from './HeaderButton';

/** A header button. The caller is responsible for asking for confirmation. */
export const DeleteButton = ({ handleDelete }: { handleDelete: () => void }) => (
  <HeaderButton label="Delete" onPress={handleDelete} />
);
