namespace Torvane;

/// <summary>
/// Folds lists of amounts into sums by what they are an amount of. A damage that names no element belongs to the
/// default one. Every method returns the sum that it was given, or a new one in place of null.
/// </summary>
public static partial class GameDataHelpers
{
    private static DamageElement OrDefault(DamageElement? element) => element.Exists() ? element : GameInstance.Singleton.DefaultDamageElement;
}
