using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says what a button without words is for.</summary>
public sealed class NameTip : Component, IPointerEnter, IPointerExit
{
    [Authored] private string key = "";

    /// <summary>The keyboard's key that does the same, where it isn't written on the button.</summary>
    [Authored] private string pressed = "";

    public void OnPointerEnter(PointerEvent pointer) => GameplayScreen.Current?.Tip.Show(this, LocalizeManager.Instance.GetText(key), pressed);

    public void OnPointerExit(PointerEvent pointer) => GameplayScreen.Current?.Tip.Hide(this);

    protected override void OnDisabled() => GameplayScreen.Current?.Tip.Hide(this);
}
