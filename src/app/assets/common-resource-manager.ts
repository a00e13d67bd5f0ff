export class CommonResourceManager {}
