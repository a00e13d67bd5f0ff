export class ResourceManager {}
