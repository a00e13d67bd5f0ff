export class DataManager {}
