export class GameManager {}
