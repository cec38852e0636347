/*
 * Works out a character's totals and hands them to the sub-panels. UpdateData gathers them in
 * local variables through the callbacks of GetAllStats; damages also pass through ToldDamage on
 * the way. The locals start out empty, so without a character the stats, resistances and armors
 * are overwritten with empty values. Attributes and currencies are listed by the places that are
 * wired, not by what the character has.
 */
namespace Torvane;

// What has to be worked out; it is done when the character is set, and again when his stats are.
public partial class UICharacter
{
    protected override void UpdateData()
    {
        var character = Data;
        var stats = CharacterStats.Empty;
        Dictionary<Attribute, float> attributes = [];
        Dictionary<DamageElement, float> resistances = [];
        Dictionary<DamageElement, float> armors = [];
        // Null means that a hand has no damages to show, and its view is hidden then; the
        // dictionaries above are empty instead, and their views stay.
        Dictionary<DamageElement, MinMaxFloat>? right = null;
        Dictionary<DamageElement, MinMaxFloat>? left = null;
        // The locals are read right after this call, so it relies on the callbacks having run by
        // the time it returns.
        character?.GetAllStats(
            true,
            true,
            true,
            onGetStats: found => stats = found,
            onGetAttributes: found => attributes = found,
            onGetResistances: found => resistances = found,
            onGetArmors: found => armors = found,
            onGetRightHandDamages: found => right = ToldDamage.Of(character, found),
            onGetLeftHandDamages: found => left = ToldDamage.Of(character, found, isLeftHand: true)
        );

        ShowBurden(character);
        // OfType drops the hands that are null: two hands give two lines, one gives a single line,
        // and none gives an empty text.
        uiTextAllDamages?.text = string.Join('\n', new[] { right, left }.OfType<Dictionary<DamageElement, MinMaxFloat>>().Select(SumOf));
        ShowDamages(uiRightHandDamages, right);
        ShowDamages(uiLeftHandDamages, left);
        // Mode and sign are set before Data, because the view's UpdateData reads them when it
        // builds its text.
        uiCharacterStats?.displayType = UICharacterStats.DisplayType.Simple;
        uiCharacterStats?.isBonus = false;
        uiCharacterStats?.Data = stats;
        uiCharacterResistances?.isBonus = false;
        uiCharacterResistances?.Data = resistances;
        uiCharacterArmors?.isBonus = false;
        uiCharacterArmors?.Data = armors;
        // Without a character these places are not touched and keep what they showed before.
        if (character is not null)
            ShowAttributes(character, attributes);
        if (character is IPlayerCharacterData player)
            ShowCurrencies(player);
        uiCharacterBuffs?.UpdateData(character);
        uiCharacterClass?.Data = character?.GetDatabase();
    }

    private void ShowBurden(ICharacterData? character)
    {
        if (character.GetCaches() is not { } caches)
            return;
        uiTextWeightLimit?.Write(formatKeyWeightLimitStats, TextFormat.Number(caches.TotalItemWeight, "N2"), TextFormat.Number(caches.LimitItemWeight, "N2"));
        uiTextSlotLimit?.Write(formatKeySlotLimitStats, TextFormat.Number(caches.TotalItemSlot, "N0"), TextFormat.Number(caches.LimitItemSlot, "N0"));
    }

    private string SumOf(Dictionary<DamageElement, MinMaxFloat> damages)
    {
        var sum = GameDataHelpers.GetSumDamages(damages);
        return TextFormat.Format(formatKeyWeaponDamage.ToFormat(), TextFormat.Number(sum.min, "N0"), TextFormat.Number(sum.max, "N0"));
    }

    private static void ShowDamages(UIDamageElementAmounts? view, Dictionary<DamageElement, MinMaxFloat>? damages)
    {
        if (view is null)
            return;
        view.isBonus = false;
        // A view without damages is only hidden; its old Data stays in it until the hand has
        // damages again.
        view.SetVisible(damages is not null);
        if (damages is not null)
            view.Data = damages;
    }

    private void ShowAttributes(ICharacterData character, Dictionary<Attribute, float> totals)
    {
        foreach (var (attribute, place) in CacheUICharacterAttributes)
        {
            var index = character.IndexOfAttribute(attribute.DataId);
            // An attribute the character has no entry for is shown with a new entry of 0, and the
            // negative index is passed on to Setup. The total is looked up separately: with no
            // entry but a total of 5, the place gets both the 0 and the 5.
            var entry = index >= 0 ? character.Attributes[index] : CharacterAttribute.Create(attribute, 0);
            place.Setup(new(entry, totals.GetValueOrDefault(attribute)), character, index);
            place.Show();
        }
    }

    private void ShowCurrencies(IPlayerCharacterData player)
    {
        // As with attributes, each wired currency is shown, and one the player has no entry for
        // gets an entry of 0. Currencies without a place are left out.
        foreach (var (currency, place) in CacheUICharacterCurrencies)
        {
            var index = player.IndexOfCurrency(currency.DataId);
            var entry = index >= 0 ? player.Currencies[index] : CharacterCurrency.Create(currency, 0);
            place.Setup(new(entry), player, index);
            place.Show();
        }
    }
}
