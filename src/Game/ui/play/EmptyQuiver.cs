using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Whoever holds a bow without arrows reads so until he has some: how to shoot or roll is no help to him.</summary>
public sealed class EmptyQuiver : Component
{
    private const double BetweenLooks = 0.25;

    [Authored] private GameObject hint = null!;
    [Authored] private Label text = null!;

    private double nextLook;

    /// <summary>So nobody tells him to shoot.</summary>
    internal static bool IsEmpty { get; private set; }

    protected override void OnDisabled() => IsEmpty = false;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < nextLook)
            return;
        nextLook = Time.UnscaledNow + BetweenLooks;
        var player = GameInstance.PlayingCharacterEntity;
        IsEmpty = player.Exists() && !player.IsDead() && ArrowsForBow.Count(player) == 0;
        hint.SetActive(IsEmpty);
        if (IsEmpty)
            text.Text = ArrowsForBow.TellShortage(player!);
    }
}
