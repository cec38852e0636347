namespace Torvane;

public static partial class ItemExtensions
{
    public static bool CanAttack<T>(this T? item, BaseCharacterEntity? character) where T : class, IWeaponItem => throw new NotImplementedException();

    public static bool CanEquip<T>(this T? item, ICharacterData? character, int level, out UITextKeys gameMessage) where T : class, IEquipmentItem =>
        throw new NotImplementedException();
}
