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
    private ShownThing shown;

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

    internal bool Shows(UICharacterItem entry) => shown.IsAt(entry);

    public void SetItem(CharacterItem characterItem, UICharacterItem ui)
    {
        uiCharacterItem.ShowSameAs(ui);
        uiItem = characterItem.GetItem();
        shown = new(ui);
        if (uiItem is not null)
            tierText?.text = uiItem.tier.ToString(CultureInfo.InvariantCulture);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (shown.IsGone)
            Close();
        else if (shown.Changed is { } place)
            SetItem(place.CharacterItem, place);
    }
}
