export class NetworkManager {}
