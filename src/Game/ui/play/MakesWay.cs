using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Not seen while an open panel lies over it: half a map behind a bag helps nobody. Nor does it cover a warning in the world.</summary>
public sealed class MakesWay : Component, IGivesWay
{
    /// <summary>Of what stands above it and goes with it.</summary>
    [Authored] private float heightAbove;

    /// <summary>Nor do the dead see it.</summary>
    [Authored] private bool isForLiving;

    /// <summary>Nor does whoever has a panel open, wherever it stands.</summary>
    [Authored] private bool isForFreeHands;

    /// <summary>Nor is it seen under a tip, which would cut its words in two.</summary>
    [Authored] private bool isForTips;

    /// <summary>Nor in a fight, as foes stand everywhere.</summary>
    [Authored] private bool isForPeace;

    /// <summary>Nor while somebody talks to him, and both stand close before the camera.</summary>
    [Authored] private bool isForSilence;

    internal bool YieldsToTips => isForTips;

    private static readonly LiveList<MakesWay> resting = []; // for a fight

    private WidgetGroup group = null!;
    private PanelAccess? panel;

    protected override void OnCreated() => (group, panel) = (GetOrAdd<WidgetGroup>(), Get<PanelAccess>());

    protected override void OnLateFrame()
    {
        var place = ((RectTransform)Transform).WorldRect;
        if (isForFreeHands)
        {
            Show(PanelAccess.IsNoneOpen);
            return;
        }
        var isCovered = PanelAccess.IsAnyOver(place with { Height = place.Height + heightAbove * Canvas.ScreenScale }, panel) || NameInWorld.IsWarningAt(place)
            || isForTips && Tip.IsAnyOver(place) || isForSilence && TalkPlace.Top > 0;
        var isForNobody = isForLiving && GameInstance.PlayingCharacterEntity is { } player && player.Exists() && player.IsDead();
        var isResting = isForPeace && !isForNobody && (PlayerCharacterController.IsStillFighting || IsAwaitedByPointer(place));
        Rest(isResting);
        Show(!isCovered && !isForNobody && !isResting);
    }

    /// <summary>Whether something stood there before the fight. Who clicks on it means neither a step nor whoever can be seen there now, except a foe.</summary>
    public static bool IsRestingAt(Vector2 pixel)
    {
        foreach (var one in resting)
        {
            if (one.Exists() && ((RectTransform)one.Transform).WorldRect.Contains(pixel))
                return true;
        }
        return false;
    }

    protected override void OnDisabled() => resting.Remove(this);

    // Whoever points there since the fight means the next foe.
    private bool IsAwaitedByPointer(Rectangle place) =>
        resting.Contains(this) && place.Contains(Mouse.Position) && PlayerCharacterController.IsBetweenFoes;

    private void Show(bool isSeen)
    {
        group.Opacity = isSeen ? 1 : 0;
        group.TakesPointer = isSeen;
    }

    private void Rest(bool isResting)
    {
        if (isResting == resting.Contains(this))
            return;
        if (isResting)
            resting.Add(this);
        else
            resting.Remove(this);
    }
}
