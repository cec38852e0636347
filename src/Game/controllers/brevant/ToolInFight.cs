namespace Torvane;

/// <summary>
/// Whoever goes on from a boulder to a wolf still has his pickaxe in hand. A weapon that is ready comes by itself; he is told of one in his
/// bag.
/// </summary>
internal sealed class ToolInFight
{
    private const double LookAgainDelay = 3; // if the weapon can't come, he strikes with what he has
    private const double AdviceAgainDelay = 60;

    private double _nextLook;
    private double _nextAdvice;

    /// <returns>The weapon set to take in hand.</returns>
    public byte? FindWeapon(BasePlayerCharacterEntity character)
    {
        if (Time.UnscaledNow < _nextLook || !Tools.IsTool(character.EquipWeapons.GetRightHandWeaponItem()?.WeaponType))
            return null;
        _nextLook = Time.UnscaledNow + LookAgainDelay;
        if (ReadyWeapons.FindOtherSet(character, ReadyWeapons.IsForFights) is { } set)
            return set;
        if (Time.UnscaledNow >= _nextAdvice)
            Advise(character);
        return null;
    }

    private void Advise(BasePlayerCharacterEntity character)
    {
        _nextAdvice = Time.UnscaledNow + AdviceAgainDelay;
        var weapon = character.NonEquipItems.Where(item => ReadyWeapons.IsForFights(character, item))
            .MaxBy(item => item.GetWeaponItem().GetDamageAmount(item.level, 1).Value.max);
        if (weapon is not null)
            ClientGenericActions.Tell(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_TAKE_IN_HAND"), weapon.GetItem()!.Title));
    }
}
