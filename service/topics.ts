import { casting } from './auditions';
import { challenges } from './challenges';
import { content } from './content';
import { signIn } from './hosted/sign-in';
import { talks } from './hosted/talks';
import { inbox } from './inbox';
import { people } from './people';
import { phones } from './phones';
import { reacting } from './reactions';
import { relations } from './relations';
import { search } from './search';
import { showcase } from './showcase';
import { signUp } from './sign-up';
import { starPieces } from './star-pieces';
import { start } from './start';
import { storytelling } from './stories';
import { storyReactions } from './story-reactions';
import { storyWriting } from './story-writing';
import { survivals } from './survival';
import type { Topic } from './topic';

/** Every topic of the service. Their demo data is made in this order. */
export const topics: Topic[] = [
  start, people, signUp, phones, relations, search, reacting, storytelling, storyReactions, storyWriting, challenges,
  survivals, casting, content, showcase, inbox, starPieces, signIn, talks,
];
