export class WeaponCreators {}
