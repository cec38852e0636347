using Torvane;

namespace Brevant;

/// <summary>Tells the player that he has come to where nobody can be hurt: a fight ends there. The words go when that isn't true any more.</summary>
[HookOrder(Frame = -111)] // before a blow is refused for the same reason
public sealed class SafeWords : Component
{
    // Whoever walks along the edge isn't told at each step.
    private const double Pause = 15;

    [Authored] private UIGameMessageHandler messages = null!;
    [Authored] private TextWrapper template = null!;

    private bool wasSafe = true;
    private double next;
    private TextWrapper? said;

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player)
            return;
        // A duellist only hears that he would lose there.
        var isSafe = player is { IsInSafeArea: true, Dueling.IsDueling: false };
        if (isSafe == wasSafe)
            return;
        wasSafe = isSafe;
        if (!isSafe && said.Exists())
            said.GameObject.Destroy();
        if (!isSafe || Time.Now < next)
            return;
        next = Time.Now + Pause;
        said = messages.AddMessage(template, insteadOf: UITextKeys.UI_ERROR_CHARACTER_IS_IN_SAFE_AREA);
    }
}
