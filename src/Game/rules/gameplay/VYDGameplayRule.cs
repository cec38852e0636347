/*
 * Overrides the points where the base rule decides on hunger, worn gear, respawns, harvesting and
 * levels. Both hunger methods hand their own rate, set in the constructor, to GetHunger. A level
 * gained runs OnLevelUp, which picks two attributes by title and has Grow add points to a
 * counterpart of each.
 */
namespace Torvane;

/// <summary>
/// The game's own rule, but harder to live by: hunger doesn't rest, gear weakens as it wears, and the dead get up with
/// nothing left. Who lives long grows with each level.
/// </summary>
public partial class VYDGameplayRule : BrevantGameplayRule
{
    public bool recoverHpWhenRespawn;
    public bool recoverMpWhenRespawn;
    public bool recoverStaminaWhenRespawn;

    public VYDGameplayRule()
    {
        (foodDecreasePerSeconds, waterDecreasePerSeconds) = (4, 2);
        PlayerImmuneToStatusEffectUntilLevel = 0;
    }

    protected override float RateBetweenPlayers => 1;

    public override float GetDecreasingFoodPerSeconds(BaseCharacterEntity character) => GetHunger(character, foodDecreasePerSeconds);

    public override float GetDecreasingWaterPerSeconds(BaseCharacterEntity character) => GetHunger(character, waterDecreasePerSeconds);

    public override float GetItemDropDeadDuration() => GameInstance.Singleton.itemAppearDuration;

    public override float GetEquipmentStatsRate(CharacterItem characterItem) => GetWornStatsRate(characterItem);

    public override void OnCharacterRespawn(ICharacterData character)
    {
        var caches = character.GetCaches();
        // A pool whose flag is off starts at 1, while food and water are refilled whatever the
        // flags say.
        character.CurrentHp = recoverHpWhenRespawn ? caches.MaxHp : 1;
        character.CurrentMp = recoverMpWhenRespawn ? caches.MaxMp : 1;
        character.CurrentStamina = recoverStaminaWhenRespawn ? caches.MaxStamina : 1;
        (character.CurrentFood, character.CurrentWater) = (caches.MaxFood, caches.MaxWater);
    }

    public override void OnHarvestableReceivedDamage(
        BaseCharacterEntity? attacker,
        HarvestableEntity damageReceiver,
        CombatAmountType combatAmountType,
        int damage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        CharacterBuff? buff,
        bool isDamageOverTime = false
    )
    {
        // Ticks of damage over time wear nothing, only direct blows do.
        if (!isDamageOverTime)
            WearByWork(attacker, combatAmountType);
    }

    protected override void OnLevelUp(BaseCharacterEntity character)
    {
        if (character is not BasePlayerCharacterEntity player)
            return;
        var stats = player.CachedData.Stats;
        // A copy is walked, since Grow may add attributes in the middle of the loop.
        foreach (var (attribute, amount) in player.CachedData.Attributes.ToArray())
        {
            // The title must match exactly: a renamed attribute stops growing without any error.
            if (attribute.Title == "Vitality")
                Grow(player, "Health", stats.bonusHP, amount);
            if (attribute.Title == "Intelligence")
                Grow(player, "Mana", stats.bonusMP, amount);
        }
    }

    private static void Grow(BasePlayerCharacterEntity player, string attribute, float bonus, float amount)
    {
        // With a bonus of 100, an amount of 30 and level 20 this is 10 + 89 = 99. The cast drops
        // the fraction, so less than 1 adds nothing.
        var increase = (int)(bonus * amount / 300 + bonus * 89 * player.Level / 2000);
        if (increase > 0)
            player.AddAttribute(out _, BaseGameData.MakeDataId(attribute), increase);
    }
}
