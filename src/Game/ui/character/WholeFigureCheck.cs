/*
 * Reports data whose stat increases carry a fraction in figures that tips show whole. Check
 * gathers the increases through FindIncreases, tests them with IsRounded and yields at most one
 * message per asset, however many figures are broken.
 */
namespace Torvane;

/// <summary>Refuses what gives half a point of something that tips tell in whole ones: they would promise more, or nothing.</summary>
internal sealed class WholeFigureCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is BaseGameData data && FindIncreases(data).Any(IsRounded))
            yield return "gives half a point of what tips tell in whole ones (health, mana, breath, food, water, accuracy, evasion, slots)";
    }

    private static IEnumerable<CharacterStats> FindIncreases(BaseGameData data)
    {
        if (data is SocketEnhancerItem gem)
            yield return gem.socketEnhanceEffect.stats;
        // Buffs are picked by the field's declared type, not by name, so the data class needs no
        // list of them here.
        var lasting = ContentCheck.FieldsOf(data.GetType()).Where(field => field.FieldType == typeof(Buff)).Select(field => ((Buff)field.GetValue(data)!).increaseStats);
        foreach (var increase in data is BaseEquipmentItem equipment ? lasting.Append(equipment.increaseStats) : lasting)
        {
            yield return increase.baseStats;
            yield return increase.statsIncreaseEachLevel;
        }
    }

    /// <summary>
    /// True means rounding would change a figure: 2.5 becomes 2 and is reported, 3 stays 3 and
    /// passes.
    /// </summary>
    private static bool IsRounded(CharacterStats stats) =>
        Array.Exists(
            [
                stats.hp, stats.hpRecovery, stats.mp, stats.mpRecovery, stats.stamina, stats.staminaRecovery,
                stats.food, stats.water, stats.accuracy, stats.evasion, stats.slotLimit,
            ],
            amount => amount != MathF.Round(amount));
}
