export class HitManager {}
