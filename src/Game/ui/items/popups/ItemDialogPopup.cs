using System.Globalization;
using Torvane;

namespace Brevant;

/// <summary>Everything about one of the player's items, and what can be done with it.</summary>
public partial class ItemDialogPopup : BaseDialog
{
    public GameObject dialogBody = null!;
    public TextWrapper? tierText;

    private UICharacterItem uiCharacterItem = null!;
    private BaseItem? uiItem;
    private UICharacterItem? place;
    private string? shownId;

    public static ItemDialogPopup? Instance { get => field.Exists() ? field : null; private set; }

    public ButtonsActivatorForUICharacterItem? ButtonsActivatorForUICharacterItem { get; private set; }

    public override void OnAwake()
    {
        Instance = this;
        base.OnAwake();
        uiCharacterItem = dialogBody.Get<UICharacterItem>()!;
        ButtonsActivatorForUICharacterItem = dialogBody.Get<ButtonsActivatorForUICharacterItem>();
    }

    public override void OnClose()
    {
        Instance = null;
        base.OnClose();
    }

    public void SetItem(CharacterItem characterItem, UICharacterItem ui)
    {
        uiCharacterItem.Setup(ui.Data, GameInstance.PlayingCharacterEntity, ui.IndexOfData);
        uiItem = characterItem.GetItem();
        (place, shownId) = (ui, characterItem.id);
        if (uiItem is not null)
            tierText?.text = uiItem.tier.ToString(CultureInfo.InvariantCulture);
        uiCharacterItem.Init();
        uiCharacterItem.ForceUpdate();
        if (NpcDialogPopup.Instance is { IsShopOpen: true })
            uiCharacterItem.Init(); // the update has brought back the usual buttons
    }

    // It may have been used up, or somebody has tidied the bag.
    protected override void OnFrame()
    {
        base.OnFrame();
        if (place is not null && (!place.Exists() || place.CharacterItem.id != shownId))
            Close();
    }
}
