using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says what a button without words is for, and why it does nothing now.</summary>
public sealed class NameTip : Component, IPointerEnter, IPointerExit, IPointerClick
{
    /// <summary>None for a button that has its words.</summary>
    [Authored] private string key = "";

    /// <summary>The key that does the same, or what it is set for, where it isn't written on the button.</summary>
    [Authored] private string pressed = "";

    /// <summary>What is seen of it, if that stands elsewhere.</summary>
    [Authored] private RectTransform? face;

    private Button? button;

    internal RectTransform Face => face ?? (RectTransform)Transform;

    public void OnPointerEnter(PointerEvent pointer)
    {
        var why = FindWhyOff();
        if (key.Length > 0)
            GameplayScreen.Current?.Tip.Show(this, Text(key), why, why.Length > 0 ? "" : pressed);
        else if (why.Length > 0)
            GameplayScreen.Current?.Tip.Show(this, why, "");
    }

    public void OnPointerExit(PointerEvent pointer) => GameplayScreen.Current?.Tip.Hide(this);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (button is { IsInteractable: false } && FindWhyOff() is { Length: > 0 } why)
            ClientGenericActions.Tell(why);
    }

    protected override void OnCreated() => button = Get<Button>();

    protected override void OnDisabled() => GameplayScreen.Current?.Tip.Hide(this);

    // What stands beside it needn't be said twice.
    private string FindWhyOff() => Get<WhyOff>() is null ? button?.Refusal ?? "" : "";

    private static string Text(string key) => LocalizeManager.Instance.GetText(key);
}
