import CirclePlus from 'lucide-react-native/icons/circle-plus';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import ThumbsDown from 'lucide-react-native/icons/thumbs-down';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import Upload from 'lucide-react-native/icons/upload';
import { palette } from '../base/palette';
import { line } from './drawIcon';

export const LikeIcon = line(ThumbsUp, palette.mediumVoid, '-3 -3 30 30');
export const DislikeIcon = line(ThumbsDown, palette.mediumVoid, '-3 -3 30 30');
export const AddCircleOutlinedIcon = line(CirclePlus, palette.pure);
export const QuestionIcon = line(CircleQuestionMark, palette.orvaneVoid, '0 0 24 24');
export const UploadIcon = line(Upload, palette.orvaneVoid);
