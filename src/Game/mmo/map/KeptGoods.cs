namespace Torvane.MMO;

/// <summary>
/// What can pass from one character to another, as the database has it. Whoever still has just that needn't be saved together with
/// somebody else's exchange.
/// </summary>
public sealed class KeptGoods
{
    private readonly Dictionary<string, PlayerCharacterData> kept = [];

    public void Keep(IReadOnlyList<UpdateCharacterReq> saves)
    {
        foreach (var save in saves)
        {
            if (save.DeleteStorageReservation)
                kept.Remove(save.CharacterData!.Id);
            else
                kept[save.CharacterData!.Id] = save.CharacterData;
        }
    }

    public bool AreThoseOf(IPlayerCharacterData character) =>
        kept.TryGetValue(character.Id, out var known)
        && character.Gold == known.Gold
        && AreSame(character.Currencies, known.Currencies, static (one, other) => (one.dataId, one.amount) == (other.dataId, other.amount))
        && AreSame(character.NonEquipItems, known.NonEquipItems, AreSame)
        && AreSame(character.EquipItems, known.EquipItems, AreSame)
        && AreSame(character.StorageItems, known.StorageItems, AreSame)
        && AreSame(character.SelectableWeaponSets, known.SelectableWeaponSets, static (one, other) =>
            AreSame(one.rightHand, other.rightHand) && AreSame(one.leftHand, other.leftHand));

    // Gems can be taken out. Whatever else changes of an item stays with its owner, or the item goes, too.
    private static bool AreSame(CharacterItem one, CharacterItem other) =>
        one.id == other.id && (one.dataId, one.amount, one.level) == (other.dataId, other.amount, other.level) && one.Sockets.SequenceEqual(other.Sockets);

    private static bool AreSame<T>(IList<T> ones, IList<T> others, Func<T, T, bool> areSame)
    {
        if (ones.Count != others.Count)
            return false;
        for (var i = 0; i < ones.Count; i++)
        {
            if (!areSame(ones[i], others[i]))
                return false;
        }
        return true;
    }
}
