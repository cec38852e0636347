/*
 * Holds the pages of the character screen, each an entry of toggle, panel and page name. OnCreated
 * ties every toggle to its panel, and from then on pages change through the toggles, whether by a
 * click or by OpenPage. Item cards opened from a page are closed when that page is left or the
 * screen closes.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the character has, is and can do, on a page each.</summary>
public partial class CharacterPopup : BaseDialog
{
    public List<ToggleListData> toggleList = [];
    public UICharacterItems? uiCharacterItems;

    public enum ECharacterPopupPage
    {
        Inventory = 0,
        Attribute = 1,
        Skill = 2,
        limitBreak = 3,
    }

    public static CharacterPopup? Instance { get => field.Exists() ? field : null; private set; }

    /// <summary>Whoever opens this screen opens the one that is there.</summary>
    internal static PopupPlace<CharacterPopup> Place => GenericLayoutPanel.Instance?.chartacterPopup ?? new();

    public List<ToggleListData> ToggleList => toggleList;

    public UICharacterItems? UiCharacterItems => uiCharacterItems;

    /// <summary>None while the whole screen is hidden.</summary>
    public ECharacterPopupPage? OpenedPage
    {
        // A toggle stays on while the screen is hidden, so being on isn't enough: the screen has
        // to be active as well.
        get
        {
            foreach (var entry in toggleList)
            {
                if (GameObject.ActiveInHierarchy && entry.toggle is { IsOn: true })
                    return entry.page;
            }
            return null;
        }
    }

    public void OpenPage(ECharacterPopupPage page)
    {
        // Only the toggle is switched here; the panel follows through the handler set in
        // OnCreated. A page with no entry, or one without a toggle, is logged and the open page
        // stays.
        if (toggleList.Find(entry => entry.page == page)?.toggle is { } toggle)
            toggle.IsOn = true;
        else
            Log.Info($"Error cant find page character page {page}");
    }

    /// <summary>Who looks at his points himself needs no advice.</summary>
    public void ClosePopupAutoUpSkill() => AutoUpSkillsManager.Instance.CloseAutoUpSkillPopup();

    public override void OnHide()
    {
        base.OnHide();
        ItemDialogPopup.Instance?.Close();
    }

    /// <summary>
    /// Advice on skill points, put away in OnCreated, may be offered again from here on. Hiding
    /// alone doesn't do that.
    /// </summary>
    public override void OnClose()
    {
        CloseCards();
        AutoUpSkillsManager.Instance.OfferAgain();
        base.OnClose();
    }

    protected override void OnCreated()
    {
        Instance = this;
        ActiveTransparentBackground(true);
        foreach (var entry in toggleList)
        {
            // Runs for the page that is left as well as for the one that opens; the cards go with
            // the one that is left.
            entry.toggle?.onValueChanged.Set(isOn =>
            {
                entry.panel?.GameObject.SetActive(isOn);
                if (!isOn)
                    CloseCards();
            });
        }
        ClosePopupAutoUpSkill();
        // Holds also when there is no tutorial panel at all; only a lesson that has the controls
        // keeps the bag from being noted.
        if (TutorialManager.Instance.Panel is not { IsHeld: true })
            FoundOut.Note(FoundOut.Bag);
    }

    // Of things on the page that was open.
    private static void CloseCards()
    {
        // Any of these may not exist, and then there is nothing to close.
        ItemDialogPopup.Instance?.Close();
        ItemBluePrintPopup.Instance?.Close();
        ItemDetailPopup.Instance?.Close();
    }

    public partial class ToggleListData
    {
        public ECharacterPopupPage page;
        public Toggle? toggle;
        public UIBase? panel;
    }
}
