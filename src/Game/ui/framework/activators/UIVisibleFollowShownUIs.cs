namespace Torvane;

/// <summary>Elements that are shown as long as one of others is.</summary>
public partial class UIVisibleFollowShownUIs : Component
{
    public UIBase[] conditionUIs = [];
    public UIBase[] showingUIs = [];

    protected override void OnFrame()
    {
        var isWanted = false;
        foreach (var ui in conditionUIs)
            isWanted = isWanted || ui.IsVisible();
        foreach (var ui in showingUIs)
            ui.SetVisible(isWanted);
    }
}
