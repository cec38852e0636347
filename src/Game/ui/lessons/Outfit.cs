namespace Torvane;

/// <summary>What a character has got besides what he came with. Nobody offers a stick to somebody with a sword.</summary>
internal static class Outfit
{
    private const string Wolf = "Wolf_MonsterCharacter";

    /// <summary>Also whoever has fought a wolf with what he has.</summary>
    public static bool IsArmed => HasNewWeapon || FoundOut.Knows(Wolf);

    public static bool HasNewWeapon
    {
        get
        {
            for (var i = 0; i < GameInstance.PlayingCharacter?.SelectableWeaponSets.Count; i++)
            {
                var set = GameInstance.PlayingCharacter.SelectableWeaponSets[i];
                if (IsNew(set.rightHand) || IsNew(set.leftHand))
                    return true;
            }
            return false;
        }
    }

    /// <summary>What the character came with.</summary>
    public static string? FirstWeapon => (GameInstance.PlayingCharacter?.GetDatabase() as PlayerCharacter)?.RightHandEquipItem?.Id;

    public static bool HasNewClothes => IsWearing(null);

    /// <summary>Something of his own choice where this would be worn.</summary>
    public static bool HasNewClothesFor(string itemId) =>
        GameInstance.Items.GetValueOrDefault(BaseGameData.MakeDataId(itemId)) is IArmorItem armor && IsWearing(armor.GetEquipPosition());

    private static bool IsWearing(string? position)
    {
        for (var i = 0; i < GameInstance.PlayingCharacter?.EquipItems.Count; i++)
        {
            var worn = GameInstance.PlayingCharacter.EquipItems[i];
            if (IsNew(worn) && (position is null || worn.GetArmorItem()?.GetEquipPosition() == position))
                return true;
        }
        return false;
    }

    private static bool IsNew(CharacterItem? item) =>
        item?.GetItem() is { } thing
        && GameInstance.PlayingCharacter?.GetDatabase() is PlayerCharacter own
        && thing != own.RightHandEquipItem
        && thing != own.LeftHandEquipItem
        && Array.IndexOf(own.ArmorItems, thing) < 0;
}
