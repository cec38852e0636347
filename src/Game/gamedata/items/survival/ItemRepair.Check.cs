/*
 * Decides whether a character can pay for a repair of a given rarity. The checks run from gold
 * through fuel and character type to skill level and materials, and the first failure supplies the
 * message. Quick repair is a separate test on premium cash alone.
 */
namespace Torvane;

public partial class ItemRepair
{
    // No skill reaches it.
    private const int Unreachable = 404;

    /// <summary>
    /// The first entry for the rarity wins; a rarity without an entry yields 404, so the skill
    /// check is made against that level.
    /// </summary>
    public int GetRequireSkillLevel(Rarity rarity)
    {
        foreach (var entry in requireSkillLevels)
        {
            if (entry.Rarity == rarity)
                return entry.Level;
        }
        return Unreachable;
    }

    /// <summary>
    /// A price of 0 means that no quick repair is offered, however much cash the character has.
    /// </summary>
    public bool CanQuickRepair(IPlayerCharacterData character) => cash > 0 && character.UserCash >= cash;

    public bool CanRepair(IPlayerCharacterData character, Rarity rarity) => CanRepair(character, rarity, out _);

    public bool CanRepair(IPlayerCharacterData character, Rarity rarity, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        // The order decides which message the player sees. The last two calls write gameMessage
        // themselves, and the result is read from it, so they must leave NONE on success.
        if (character.Gold < requireGold)
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS;
        else if (requireFuelAmount > 0 && character.CountItemTypeFromAllStorages<FuelItem>() < requireFuelAmount)
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        else if (character is not BasePlayerCharacterEntity)
            gameMessage = UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND;
        else if (character.HasSkillLevel(out gameMessage, requireSkillName, GetRequireSkillLevel(rarity)))
            character.HasEnoughItemAmountsFromAllStorages(GameDataHelpers.CombineItems(requireItems), out gameMessage);
        return gameMessage == UITextKeys.NONE;
    }
}
