/*
 * Declares the hook points and the delegates they need. The operators of CharacterStats and the
 * Build methods of the calculated buffs invoke them. The static constructor runs before the first
 * access to any static member, so the Init methods have attached their handlers before a hook is
 * first read.
 */
namespace Torvane;

/// <summary>
/// The first operand is passed by ref, so a handler changes the result itself.
/// </summary>
public delegate void CharacterStatsDelegate(ref CharacterStats a, CharacterStats b);

public delegate void CharacterStatsAndNumberDelegate(ref CharacterStats a, float b);

public delegate void RandomCharacterStatsDelegate(
    SeededRandom random,
    ItemRandomBonus randomBonus,
    bool isRateStats,
    ref CharacterStats stats,
    ref int appliedAmount
);

public delegate void CalculatedBuffDelegate(CalculatedBuff calculatedBuff);

public delegate void CalculatedItemBuffDelegate(CalculatedItemBuff calculatedItemBuff);

/// <summary>Hooks that run after the framework's own arithmetic, in the order in which they were added.</summary>
public static partial class GameExtensionInstance
{
    /// <summary>
    /// A hook without handlers is null, hence the ?.Invoke at the callers.
    /// </summary>
    public static CharacterStatsDelegate? onAddCharacterStats;
    public static CharacterStatsAndNumberDelegate? onMultiplyCharacterStatsWithNumber;
    public static CharacterStatsDelegate? onMultiplyCharacterStats;
    public static RandomCharacterStatsDelegate? onRandomCharacterStats;
    public static CalculatedBuffDelegate? onBuildCalculatedBuff;
    public static CalculatedItemBuffDelegate? onBuildCalculatedItemBuff;

    static GameExtensionInstance() => DevExtUtils.InvokeStaticDevExtMethods(typeof(GameExtensionInstance), "Init");
}
