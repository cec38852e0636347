/*
 * Supplies the handlers that complete the CharacterStats operators. DevExt_Init attaches one
 * handler to each of the three arithmetic hooks; each combines the four bonus and regen fields,
 * then limits the speeds.
 */
namespace Torvane;

public static partial class GameExtensionInstance
{
    private const float MaxSpeed = 10;

    /// <summary>
    /// Should run only once: a second run would attach each handler again, and bonusHP 10 + 5 would
    /// become 20.
    /// </summary>
    [DevExtMethods("Init")]
    public static void DevExt_Init()
    {
        onAddCharacterStats += OnAddCharacterStats;
        onMultiplyCharacterStatsWithNumber += OnMultiplyCharacterStatsWithNumber;
        onMultiplyCharacterStats += OnMultiplyCharacterStats;
    }

    private static void OnAddCharacterStats(ref CharacterStats a, CharacterStats b)
    {
        a.bonusHP += b.bonusHP;
        a.bonusMP += b.bonusMP;
        a.regenHP += b.regenHP;
        a.regenMP += b.regenMP;
        CapSpeeds(ref a);
    }

    private static void OnMultiplyCharacterStatsWithNumber(ref CharacterStats a, float b)
    {
        a.bonusHP *= b;
        a.bonusMP *= b;
        a.regenHP *= b;
        a.regenMP *= b;
        CapSpeeds(ref a);
    }

    private static void OnMultiplyCharacterStats(ref CharacterStats a, CharacterStats b)
    {
        a.bonusHP *= b.bonusHP;
        a.bonusMP *= b.bonusMP;
        a.regenHP *= b.regenHP;
        a.regenMP *= b.regenMP;
        CapSpeeds(ref a);
    }

    /// <summary>
    /// Limits only upward, so negative speeds pass. As it runs after each operation, order counts:
    /// 8 + 5 - 4 gives 6, because 13 is cut to 10 first.
    /// </summary>
    private static void CapSpeeds(ref CharacterStats stats)
    {
        if (stats.atkSpeed >= MaxSpeed)
            stats.atkSpeed = MaxSpeed;
        if (stats.moveSpeed >= MaxSpeed)
            stats.moveSpeed = MaxSpeed;
    }
}
