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

    /// <summary>Why the button is off.</summary>
    public string whenOff = "";

    private Button? button;

    private bool IsOff => whenOff.Length > 0 && button is { IsInteractable: false };

    public void OnPointerEnter(PointerEvent pointer)
    {
        var why = IsOff ? Text(whenOff) : button?.Refusal ?? "";
        if (key.Length > 0)
            GameplayScreen.Current?.Tip.Show(this, Text(key), why, why.Length > 0 ? "" : pressed);
        else if (why.Length > 0)
            GameplayScreen.Current?.Tip.Show(this, why, "");
    }

    public void OnPointerExit(PointerEvent pointer) => GameplayScreen.Current?.Tip.Hide(this);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsOff)
            ClientGenericActions.ClientReceiveGameMessage(UIFormatKeys.UI_FORMAT_SIMPLE, [Text(whenOff)]);
    }

    protected override void OnCreated() => button = Get<Button>();

    protected override void OnDisabled() => GameplayScreen.Current?.Tip.Hide(this);

    private static string Text(string key) => LocalizeManager.Instance.GetText(key);
}
