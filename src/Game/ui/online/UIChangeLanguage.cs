using Engine.Widgets;

namespace Torvane.MMO;

/// <summary>Asks for a language once. Who only confirms gets English.</summary>
public partial class UIChangeLanguage : Component
{
    public Button? confirmButton;

    public void Initialized()
    {
        confirmButton?.onClick.RemoveAll();
        confirmButton?.onClick.Add(Confirm);
    }

    private void Confirm()
    {
        if (!LocalizeManager.Instance.IsHaveSetLanguage())
            LocalizeManager.Instance.SetLanguage(ELanguage.EN);
        GameObject.SetActive(false);
    }
}
