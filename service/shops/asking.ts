import { questions } from '../people/questions';
import type { Topic } from '../topic';
import { itemOf, type Shop } from './items';

/** Questions about the items of both shops. Their hosts answer. */
export const itemQuestions: Topic = {
  tables: '',
  commands: (service) => {
    const about = (place: Shop) =>
      questions(service, place, (idx) => {
        const item = itemOf(service.db, place, idx);
        return item && { idx, acctid: item.hostid, title: item.title, photo: item.mainimg };
      });
    const [shop, store] = [about('shop'), about('cashshop')];
    return {
      send_shop_qna_list: shop.list,
      send_shop_qna_create: shop.create,
      send_shop_qna_delete: shop.remove,
      send_cashshop_qna_list: store.list,
      send_cashshop_qna_create: store.create,
      send_cashshop_qna_delete: store.remove,
    };
  },
};
