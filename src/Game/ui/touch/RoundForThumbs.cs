using Engine.Pictures;
using Engine.Widgets;

namespace Brevant;

/// <summary>What lies on a key is round while that stands around the attack button, and square in the bar.</summary>
public sealed class RoundForThumbs : Component
{
    /// <summary>Pictures that fill their key.</summary>
    [Authored] private Image? icon;

    [Authored] private Image wait = null!;

    private Sprite? round;

    protected override void OnCreated() => round = wait.Sprite;

    protected override void OnLateFrame()
    {
        icon?.IsRound = ThumbControls.AreSpread;
        wait.Sprite = ThumbControls.AreSpread ? round : null;
    }
}
