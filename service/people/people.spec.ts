import { client } from '../client';
import { idOf } from './demo/cast';

const [haneul, seoah, yeoul] = ['haneul', 'seoah', 'yeoul'].map(idOf);

it('tells phone number and real name to their owner and to businesses only', async () => {
  const { send } = client();
  const seenBy = async (viewer: number) => (await send('send_profile_extra_usr', viewer, haneul, 'biz'))['phone'];
  expect([await seenBy(haneul), await seenBy(yeoul), await seenBy(seoah), await seenBy(0)]).toEqual([
    expect.any(String),
    expect.any(String),
    undefined,
    undefined,
  ]);
});
