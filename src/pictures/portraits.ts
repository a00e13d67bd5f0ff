/** Leads new players through the tutorial. */
export const STRANGER = 666

/** The picture of a character or a boss in talks and banners. */
export const portraitOf = (speaker: number): string => `module/talk/texture/talk_chara_${speaker}/spriteFrame`
