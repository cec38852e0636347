using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// An offer to spend points isn't seen once the player has spent them himself, nor while he has his hands full. Then the line in its place
/// says the same with the same keys.
/// </summary>
public sealed class WhilePointsAreLeft : Component
{
    [Authored] private GameObject skillPointKey = null!;

    private readonly SkillsInReach skills = new();
    private WidgetGroup group = null!;
    private Button button = null!;

    /// <summary>It tells of the points, too.</summary>
    public static bool IsSeen { get; private set; }

    protected override void OnCreated() => (group, button) = (GetOrAdd<WidgetGroup>(), GetInChildren<Button>()!);

    protected override void OnDisabled() => IsSeen = false;

    protected override void OnLateFrame()
    {
        var areLeft = GameInstance.PlayingCharacterEntity is { StatPoint: > 0 } && !Unasked.IsBusy && !BasePanelAuto.IsAnyOpen;
        group.Opacity = areLeft ? 1 : 0;
        group.TakesPointer = areLeft;
        IsSeen = areLeft && button.GameObject.ActiveSelf;
        if (IsSeen)
            skillPointKey.SetActive(skills.IsAny(GameInstance.PlayingCharacterEntity!));
    }
}
