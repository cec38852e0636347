using Engine.Pictures;
using Torvane;

namespace Brevant;

/// <summary>Something worn in the colour of its wearer's name. Friends begin in the same clothes, and see each other mostly from behind.</summary>
public sealed class NameDye : Component
{
    private static readonly Material[] dyes = Array.ConvertAll<string, Material>(
        ["#a03c30", "#2f6199", "#be8f2c", "#6c458a", "#cfc4a8", "#2b8078", "#2e2c34", "#84505f"], static tint => new() { tint = Colour.Parse(tint) });

    // Of one that nobody has dyed yet, so that it doesn't seem to be chosen. Far from any skin, or his neck would seem to be bare.
    private static readonly Material plain = new() { tint = Colour.Parse("#566470") };

    /// <summary>In the second of the name's colours: there are more names than dyes.</summary>
    [Authored] private bool isTrim;

    private BaseCharacterEntity? wearer;

    public static Colour Of(string? name) => Find(name, isTrim: false).tint;

    protected override void OnEnabled()
    {
        wearer = GetInParent<BaseCharacterEntity>(includeInactive: true);
        wearer?.onCharacterNameChange += Dye;
        Dye(wearer?.CharacterName);
    }

    protected override void OnDisabled() => wearer?.onCharacterNameChange -= Dye;

    private void Dye(string? name) => Get<View>()?.Material = Find(name, isTrim);

    // Names that differ in one letter have neighbouring numbers.
    private static Material Find(string? name, bool isTrim)
    {
        if (string.IsNullOrEmpty(name))
            return plain;
        var mixed = unchecked((uint)TextHash.Of(name) * 2246822519u);
        return dyes[(isTrim ? mixed >> 26 : mixed >> 29) & 7];
    }
}
