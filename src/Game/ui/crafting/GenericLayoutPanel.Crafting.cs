using Engine.Widgets;
using Torvane;

namespace Brevant;

// What is made without a station: by hand anywhere, and more of it at once in a house of one's own.
public partial class GenericLayoutPanel
{
    /// <summary>Seen by those who have a house.</summary>
    public Button? homeCraftButton;

    /// <summary>For a button; its key does the same.</summary>
    public void ToggleHandicraft() => (BaseUISceneGameplay.Singleton as UISceneGameplay)?.uiCraftingQueueItems?.Toggle();

    public void OpenHomeCraft() => OpenHomeCraftProcess().Forget();

    private static async Task OpenHomeCraftProcess()
    {
        if (UIManager.Instance is { } ui && await ui.CreateDialog<CraftPopup>() is { } popup)
            popup.Init(null, StationType.Home, GameInstance.Singleton.T1CraftFormulas);
    }

    private void ShowHomeCraft() => homeCraftButton?.GameObject.SetActive(GameInstance.House is { level: >= 1 });
}
