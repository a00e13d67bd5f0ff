export class CharaDataManager {}
