export class GameObjectPoolManager {}
