export class BattleProcessManager {}
