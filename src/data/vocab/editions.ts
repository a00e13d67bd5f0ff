/** `TEST` switches on logging and the developer panels. */
export enum GameEnv {
  TEST = 1,
  PRE_PRO = 2,
  PRO = 3,
}

/** The store package; the last three are phones. */
export enum PackageType {
  STEAM = 0,
  TAPTAP_PC = 1,
  MAC = 2,
  WEGAME = 3,
  ANDROID = 4,
  HYKB = 5,
  TAPTAP = 6,
}

export const PHONE_PACKAGES: readonly PackageType[] = [PackageType.ANDROID, PackageType.HYKB, PackageType.TAPTAP]

export enum GameContent {
  PLAYTEST = 1,
  DEMO = 2,
  PRO = 3,
}
