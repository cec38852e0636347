using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What one can ask of another player.</summary>
public partial class PlayerActivateMenuPopup : BaseDialog
{
    // In units of the screen: how far from his middle it stands, and how high its upper edge may be.
    private const float Aside = 56;
    private const float Lowest = 442; // all its rows end above the hotkeys
    private const float Edge = 16;

    // Where the newest lines of the chat may stand, from below.
    private static readonly Vector2 chat = new(300, 216);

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
        if (player.Exists())
            StandBeside(player);
        if (uiPlayerActivateMenu.IsVisible())
            uiPlayerActivateMenu.onHide.Add(Close);
        else
            Close();
    }

    protected override void OnCreated() => Instance = this;

    // On the side where the player himself isn't.
    private void StandBeside(BasePlayerCharacterEntity player)
    {
        if (Camera.Main is not { } camera || camera.WorldToScreen(player.CharacterUiTransform.Position) is not { Z: > 0 } head)
            return;
        var (rect, scale) = ((RectTransform)Transform, Canvas.ScreenScale);
        var (width, height) = (Screen.Width / scale, Screen.Height / scale);
        var away = Aside + rect.Width / 2;
        var x = head.X / scale;
        x += x < width / 2 && x - away - rect.Width / 2 >= Edge ? -away : away;
        x = Math.Clamp(x, Edge + rect.Width / 2, width - Edge - rect.Width / 2);
        LayoutQueue.Run();
        var lowest = x - rect.Width / 2 < chat.X ? chat.Y + ((RectTransform)uiPlayerActivateMenu.Transform).Height : Lowest;
        var top = Math.Min(Math.Max(head.Y / scale, lowest), height - Edge);
        rect.AnchoredPosition = new(x - width / 2, top - rect.Height / 2 - height / 2);
    }
}
