/*
 * Shows the words in each frame in which the modes are active, a controller exists and the advice
 * lets itself be given.
 */
using Torvane;

namespace Brevant;

/// <summary>Tells what the automatic modes are for, once they can be seen.</summary>
public sealed class ModesAdvice : Component
{
    [Authored] private GameObject modes = null!;
    [Authored] private GameObject words = null!;

    private readonly Advice advice = new("ToldOfModes");

    /// <summary>
    /// The advice is only asked once modes and controller are there.
    /// </summary>
    protected override void OnFrame() => words.SetActive(
        modes.ActiveSelf
        && PlayerCharacterController.Current is { } controller
        && advice.MayBeGiven(!Sentence.IsAnyRead && BelowHero.Words.Width == 0 && !controller.AutoCombat && !controller.AutoHarvest && !PlayerCharacterController.IsFighting && PanelAccess.IsNoneOpen));
}
