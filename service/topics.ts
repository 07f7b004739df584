import { people } from './people';
import { relations } from './relations';
import { search } from './search';
import { start } from './start';
import type { Topic } from './topic';

/** Every topic of the service. Their demo data is made in this order. */
export const topics: Topic[] = [start, people, relations, search];
