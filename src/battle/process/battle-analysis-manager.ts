export class BattleAnalysisManager {}
