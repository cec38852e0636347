using Torvane;

namespace Brevant;

/// <summary>
/// Says once, and in time, what would otherwise only be felt: a bag in which there is hardly room for more, hunger and thirst that cost
/// health, and gear that breaks.
/// </summary>
public sealed class TellsOfNeeds : Component
{
    private const double BetweenLooks = 0.5;
    private const float NearlyFull = 0.9f;
    private const float Roomy = 0.75f; // then it may be said again
    private const float NearlyBroken = 0.1f;

    // Each thing that is worn, and what was said of it.
    private readonly Dictionary<string, string> wornOut = [];

    private double nextLook;
    private bool isFull;
    private bool isHungry;
    private bool isThirsty;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < nextLook || GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || player.IsDead())
            return;
        nextLook = Time.UnscaledNow + BetweenLooks;
        var (rule, caches) = (GameInstance.Singleton.gameplayRule, player.CachedData);
        var much = caches.LimitItemWeight * (isFull ? Roomy : NearlyFull);
        Notice(ref isFull, GameInstance.Singleton.IsLimitInventoryWeight && caches.TotalItemWeight > much, caches.IsOverweight ? "" : "TEXT_BAG_GETS_HEAVY");
        Notice(ref isHungry, rule.IsHungry(player), "TEXT_HUNGER_HURTS");
        Notice(ref isThirsty, rule.IsThirsty(player), "TEXT_THIRST_HURTS");
        Look(player.EquipWeapons.rightHand);
        Look(player.EquipWeapons.leftHand);
        for (var i = 0; i < player.EquipItems.Count; i++)
            Look(player.EquipItems[i]);
    }

    /// <param name="key">None for what is told elsewhere.</param>
    private static void Notice(ref bool known, bool isTrue, string key)
    {
        if (isTrue && !known && key.Length > 0)
            ClientGenericActions.Tell(LocalizeManager.Instance.GetText(key));
        known = isTrue;
    }

    private void Look(CharacterItem worn)
    {
        if (worn.IsEmptySlot() || worn.GetMaxDurability() is not (> 0 and var most))
            return;
        var key = worn.durability <= 0 ? "TEXT_IS_BROKEN" : worn.durability < most * NearlyBroken ? "TEXT_BREAKS_SOON" : "";
        if (wornOut.GetValueOrDefault(worn.id, "") == key)
            return;
        wornOut[worn.id] = key;
        if (key.Length > 0)
            ClientGenericActions.Tell(TextFormat.Format(LocalizeManager.Instance.GetText(key), worn.GetItem()!.Title));
    }
}
