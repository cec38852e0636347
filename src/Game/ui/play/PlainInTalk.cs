using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>In a talk the player's own answer is the main one, so this button doesn't call meanwhile.</summary>
public sealed class PlainInTalk : Component
{
    private Button button = null!;

    protected override void OnCreated() => button = Get<Button>()!;

    protected override void OnFrame() => button.IsPlain = NpcDialogPopup.Instance is { GameObject.ActiveInHierarchy: true };
}
