using Torvane;

namespace Brevant;

/// <summary>What one can ask of another player.</summary>
public partial class PlayerActivateMenuPopup : BaseDialog
{
    public UIPlayerActivateMenu uiPlayerActivateMenu = null!;

    public static PlayerActivateMenuPopup? Instance { get => field.Exists() ? field : null; private set; }

    public UIPlayerActivateMenu UIPlayerActivateMenu => uiPlayerActivateMenu;

    /// <summary>Goes with its menu: even with nothing to see, it would keep the keys to itself.</summary>
    public void ShowFor(BasePlayerCharacterEntity player)
    {
        uiPlayerActivateMenu.onHide.Remove(Close);
        uiPlayerActivateMenu.Data = player;
        if (player.Exists())
            uiPlayerActivateMenu.Show();
        if (uiPlayerActivateMenu.IsVisible())
            uiPlayerActivateMenu.onHide.Add(Close);
        else
            Close();
    }

    protected override void OnCreated() => Instance = this;
}
