using Torvane;

namespace Brevant;

/// <summary>Tells the player that he has come to where nobody can be hurt: a fight ends there.</summary>
[HookOrder(Frame = -111)] // before a blow is refused for the same reason
public sealed class SafeWords : Component
{
    // Whoever walks along the edge isn't told at each step.
    private const double Pause = 15;

    [Authored] private UIGameMessageHandler messages = null!;
    [Authored] private TextWrapper template = null!;

    private bool wasSafe = true;
    private double next;

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || player.IsInSafeArea == wasSafe)
            return;
        wasSafe = player.IsInSafeArea;
        if (!wasSafe || Time.Now < next)
            return;
        next = Time.Now + Pause;
        messages.AddMessage(template, insteadOf: UITextKeys.UI_ERROR_CHARACTER_IS_IN_SAFE_AREA);
    }
}
