import { advertising } from './events/ads';
import { applying } from './auditions/applying';
import { auditionLists } from './auditions/auditions';
import { casting } from './auditions/casting';
import { challenges } from './challenges/challenges';
import { elections } from './events/elections';
import { entering } from './challenges/entering';
import { entryLists } from './challenges/entries';
import { content } from './content/content';
import { signIn } from './hosted/sign-in';
import { talks } from './hosted/talks';
import { inbox } from './inbox/inbox';
import { mailbox } from './inbox/mailbox';
import { magazine } from './content/magazine';
import { missionCampaign } from './events/missions';
import { people } from './people/people';
import { phones } from './people/phones';
import { reacting } from './people/reactions';
import { relations } from './people/relations';
import { reviews } from './people/reviews';
import { search } from './people/search';
import { profileEditing } from './profiles/editing';
import { showcase } from './profiles/showcase';
import { itemQuestions } from './shops/asking';
import { gateway } from './shops/gateway';
import { items } from './shops/items';
import { pointsOrders } from './shops/orders-points';
import { storeOrders } from './shops/orders-store';
import { paying } from './shops/paying';
import { itemReviews } from './shops/reviews';
import { signUp } from './people/sign-up';
import { starPieces } from './inbox/star-pieces';
import { start } from './start';
import { storytelling } from './stories/stories';
import { storyReactions } from './stories/reactions';
import { storyWriting } from './stories/writing';
import { survivals } from './challenges/survival';
import { support } from './support/support';
import type { Topic } from './topic';

/** Every topic of the service. Their demo data is made in this order. */
export const topics: Topic[] = [
  start, people, signUp, phones, relations, search, reacting, storytelling, storyReactions, storyWriting, challenges,
  entryLists, entering, survivals, applying, auditionLists, casting, reviews, content, magazine, advertising, elections,
  showcase, profileEditing, items, itemReviews, itemQuestions, starPieces, mailbox, pointsOrders, gateway, paying, storeOrders,
  signIn, talks, support, missionCampaign, inbox,
];
