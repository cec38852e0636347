using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says what a button without words is for.</summary>
public sealed class NameTip : Component, IPointerEnter, IPointerExit
{
    [Authored] private string key = "";

    public void OnPointerEnter(PointerEvent pointer) => GameplayScreen.Current?.Tip.Show(this, LocalizeManager.Instance.GetText(key), "");

    public void OnPointerExit(PointerEvent pointer) => GameplayScreen.Current?.Tip.Hide(this);

    protected override void OnDisabled() => GameplayScreen.Current?.Tip.Hide(this);
}
