import { PlayedPhone } from '../../../environments/played-phone';
import { AppEnvironment } from '@env';
import { TouchFeedback } from './touch-feedback';

const android = 1;
const ios = 2;

it.each([
  ['iOS ticks at every touch', ios, [1, 1], ['tick', 'tick']],
  ['Android clicks once in 240 ms', android, [1, 1], ['click']],
  ['secondary actions click on iOS too', ios, [2, 2], ['click']],
  ['another kind is silent on iOS', ios, [3], []],
  ['another kind clicks on Android', android, [3], ['click']],
])('%s', (_, platform, kinds, heard) => {
  window.phone = new PlayedPhone();
  Object.assign(AppEnvironment, { platform });
  const touch = new TouchFeedback();
  for (const kind of kinds) touch.button(kind);
  expect(window.phone.asked).toEqual(heard);
});
