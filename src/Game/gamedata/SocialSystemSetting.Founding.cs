/*
 * Checks and takes the price of a new guild. DecreaseCreateGuildResource checks nothing itself, so
 * CanCreateGuild must have agreed first, for the same character.
 */
namespace Torvane;

public partial class SocialSystemSetting
{
    public bool CanCreateGuild(IPlayerCharacterData character) => CanCreateGuild(character, out _);

    public bool CanCreateGuild(IPlayerCharacterData character, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        // Currencies are checked before items, so a character short of both is told of the
        // currencies.
        if (!GameInstance.Singleton.GameplayRule.CurrenciesEnoughToCreateGuild(character, this))
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS;
        else if (CreateGuildRequireItems.Any(required => character.CountNonEquipItems(required.Key.DataId) < required.Value))
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        return gameMessage == UITextKeys.NONE;
    }

    public void DecreaseCreateGuildResource(IPlayerCharacterData character)
    {
        foreach (var (item, amount) in CreateGuildRequireItems)
        {
            if (amount > 0)
                character.DecreaseItems(item.DataId, amount);
        }
        // Comes after the loop, when the items of all rows are gone.
        character.FillEmptySlots();
        GameInstance.Singleton.GameplayRule.DecreaseCurrenciesWhenCreateGuild(character, this);
    }
}
