using Engine.Widgets;

namespace Torvane.MMO;

/// <summary>Asks for a language once. Who only confirms gets English.</summary>
public partial class UIChangeLanguage : Component, IKeyTaker
{
    public Button? confirmButton;

    private GameObject? before;

    /// <summary>Shown only as long as nobody has chosen.</summary>
    public void Offer()
    {
        GameObject.SetActive(!LocalizeManager.Instance.IsHaveSetLanguage());
        Initialized();
    }

    public void Initialized()
    {
        confirmButton?.onClick.Set(Confirm);
    }

    /// <summary>Nobody means the name field behind it.</summary>
    public void TakeKeys() { }

    protected override void OnEnabled() => KeyTakers.Add(this);

    protected override void OnDisabled() => KeyTakers.Remove(this);

    // What opens behind it may have taken the focus, and gets it back.
    protected override void OnFrame()
    {
        if (Focus.Current is { } elsewhere && elsewhere.Transform.IsWithin(Transform))
            return;
        before = Focus.Current;
        confirmButton?.TakeFocus();
    }

    private void Confirm()
    {
        if (!LocalizeManager.Instance.IsHaveSetLanguage())
            LocalizeManager.Instance.SetLanguage(ELanguage.EN);
        GameObject.SetActive(false);
        Focus.Set(before);
    }
}
