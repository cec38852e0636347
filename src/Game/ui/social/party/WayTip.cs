using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says that a press on the row of a friend leads to him.</summary>
public sealed class WayTip : Component, IPointerEnter, IPointerExit
{
    [Authored] private UISocialCharacter member = null!;

    public void OnPointerEnter(PointerEvent pointer)
    {
        if (member.FindCharacter() is { } friend && friend.Exists())
            GameplayScreen.Current?.Tip.Show(this, LocalizeManager.Instance.GetText("TEXT_FOLLOW"), "");
    }

    public void OnPointerExit(PointerEvent pointer) => GameplayScreen.Current?.Tip.Hide(this);

    protected override void OnDisabled() => GameplayScreen.Current?.Tip.Hide(this);
}
