export class BattleUIManager {}
