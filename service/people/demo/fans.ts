/** People who mostly watch, like and pick, by country. */
export const fans: Record<string, string> = {
  KR: `
    byeolbam mint.choco gaeul_san noeul.view dambi_92 orange.juice_kr bangbae.resident hwayo.il seat_c12 tteok.bokki
    maeum_e nabi.walks pado.sori dalbit_ jangma.season gomgom2 seoul.night bus_273 first.row goyang.i onda_00
    hanroll popcorn.hong yeoreum.e piano_hakwon somsatang kkachi_ bada.bora gureum.e miri.mint rooftop_cat
    lighthouse.k ddukddak sunday.nap hobak.goguma ittokyi jebi_3 nunsaram.j cheong.po cafe.window yoga.mom42
    encore_please baram.i dongne.hyung mulgogi_ sindorim.7 goodbye.monday danpung_ jjinppang lemon.soda_k
    harin_yeoul sion.sonakbi muyeong.oksang yudam.lowtone seojin.soom taekyung.ohhu eunbyeol_sori dokyung.back`,
  JP: `
    mikan.box hotaru_22 kissaten.no.neko umbrella_kyoto tsukimi.b nagisa_m furin.oto kotatsu_ one.more.encore
    hidamari.k asagao_ yokocho.taro soramame_ kaede.live ramune.p toru.kumo`,
  TW: `
    boba.less.ice taroball_ night.market.tw yuzu.lin mrt_blueline pineapple.bun_ rainy.keelung orchid.tpe vinyl.mei
    scooter_wu zhiqing.xu`,
  US: `
    front.row.fran midwest.mel lo.fi.leo subtitles_on nyc.nora denim.dan grandma.rose encore.ellie bassline_ben
    popcorn.pat late.train.lou harmony_hank`,
  MX: `
    tacos.y.kpop lupita.fan concha_rosa metro.balderas sofi.gdl elote_feliz beto.aplaude lunes.de.cover mariposa.mx
    nopal_ana`,
  ES: 'gradas.norte palmas_pepa butaca.12 cris.madrid tinto.y.teatro olivo_ana carmen.escucha',
  BR: 'pao.de.queijo_ sampa.lu carioca.rita guarana_gui domingo.na.quadra ju.aplaude',
  VN: 'banhmi.buoisang trasua_30 hoa.phuong mua.saigon bich.tram_ hanoi.mua.thu',
  TH: 'mango.sticky_ tuktuk.tam songkran.girl bts_asok nam.som',
  PH: 'halo.halo_hana jeepney.joy cebu.carla mango.mike karaoke.tita',
  FR: 'balcon.bleu croissant_chloe rappel.svp metro_ligne4',
  ID: 'bakso.malam kopi_dinda angkot.ari senja.jkt',
};
