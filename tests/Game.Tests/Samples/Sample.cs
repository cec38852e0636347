/*
 * Ties each sample's name to the assets that SampleGame loads for it and to a function that makes
 * its player. It is a function because a SamplePlayer listens to the kills from its construction
 * on, so each game has to make its own.
 */
using Engine.Devices;

namespace Samples;

/// <summary>What the gallery's scene of the same name puts together, and who can play it.</summary>
public sealed record Sample(string Game, string PlayerClass, Func<SamplePlayer> MakePlayer)
{
    public static readonly Dictionary<string, Sample> All = new()
    {
        ["Range"] = new("Samples/RangeGame", "Marksman", () => new Sharpshooter())
        {
            Input = "Samples/ShooterInput",
            Hotkeys = ["Rifle", "Shotgun"],
        },
        ["SecondController"] = new("Samples/SecondGame", "Firebrand", () => new AutomaticHunter(3, Key.Digit3))
        {
            PlayerEntity = "Samples/FirebrandEntity",
        },
        ["DefaultRules"] = new("Samples/DefaultRulesGame", "Veteran", () => new AutomaticHunter()),
        ["Flat"] = new("Samples/FlatGame", "FlatKnight", () => new AutomaticHunter())
        {
            PlayerEntity = "Flat/Hero",
        },
        ["VYDRules"] = new("Samples/VYDRulesGame", "Hunter", () => new AutomaticHunter()),
    };

    public string Input { get; private init; } = "Settings/Input";

    public string? PlayerEntity { get; private init; }

    /// <summary>
    /// The order matters: the first item goes to hotkey 1 and the second to hotkey 2, and
    /// Sharpshooter presses Digit1 for the rifle.
    /// </summary>
    public string[] Hotkeys { get; private init; } = [];
}
