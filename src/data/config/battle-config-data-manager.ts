export class BattleConfigDataManager {}
