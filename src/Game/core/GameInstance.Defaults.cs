namespace Torvane;

public partial class GameInstance
{
    // What equipment has that names no type of its own.
    public ArmorType DefaultArmorType { get; set; } = null!;

    public WeaponType DefaultWeaponType { get; set; } = null!;

    public IWeaponItem? MonsterWeaponItem { get; set; }
}
