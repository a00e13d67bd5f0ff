export class BattleResourceManager {}
