/*
 * Ties the list of formulas to the view of the chosen one, for one station or for none. OnAwake
 * connects the fixed buttons; Init then takes the station and its formulas, fills filterCraft and
 * lets it choose, which comes back through OnSelected and draws the choice. From then on,
 * onRecached leads to Refresh when the player's things change, and IdleProcess closes the popup
 * when the station is gone or can't be used any more. The ordering, amount and needs code all read
 * currentFormula and targetEntity from here.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What a station makes, or the player at home: what is offered, what the chosen thing takes, and how many to make of it.</summary>
public partial class CraftPopup : BaseDialog
{
    public FilterCraft filterCraft = null!;
    public CraftPanelObject[] craftPanels = [];
    public GameObject? loadingObject;
    public Transform? panelTranfrom;
    public Button craftButton = null!;
    public Button? cashButton;
    public Button? closeButton;
    public Button? moveAllItemToStorageButton;
    public TextWrapper? title;
    public TextWrapper? userCash;
    public TextWrapper? warningIsCanCraft;

    /// <summary>
    /// Null when the popup was opened without a station; IdleProcess then never closes it.
    /// </summary>
    private BaseGameEntity? targetEntity;
    private BaseCraftFormula? currentFormula;
    private UITextKeys uiTextkey;
    /// <summary>
    /// The character whose onRecached was joined in OnAwake. It is kept so that OnDestroyed leaves
    /// the same one, even if another is being played by then.
    /// </summary>
    private BasePlayerCharacterEntity? followed;

    /// <summary>The one that was made last.</summary>
    public static CraftPopup? Instance { get => field.Exists() ? field : null; private set; }

    public Button CraftButton => craftButton;

    public Button? MoveAllItemToStorageButton => moveAllItemToStorageButton;

    public Transform? PanelTranfrom => panelTranfrom;

    public FilterCraft FilterCraft => filterCraft;

    /// <summary>Why the chosen thing can't be made.</summary>
    public UITextKeys UITextkey => uiTextkey;

    public override void OnAwake()
    {
        base.OnAwake();
        Instance = this;
        resultItem.GameObject.SetActive(false);
        MultiplyRow?.SetActive(false);
        loadingObject?.SetActive(false);
        craftButton.onClick.Add(RequestCraftItem);
        closeButton?.onClick.Add(Close);
        multiply?.onEndEdit.Add(OnEndEditMultiply);
        PrepareStorage();
        ShowCash();
        followed = GameInstance.PlayingCharacterEntity;
        followed?.onRecached += OnThingsChanged;
    }

    public override void OnOpen()
    {
        base.OnOpen();
        // Without a character the pattern fails too, and the button is hidden.
        moveAllItemToStorageButton?.GameObject.SetActive(GameInstance.PlayingCharacterEntity is { IsInSafeArea: true });
    }

    public void Init(BaseGameEntity? targetEntity, StationType craftType, BaseCraftFormula[] formulas)
    {
        this.targetEntity = targetEntity;
        InitPanel(craftType);
        filterCraft.Initialized();
        filterCraft.SetData(GameInstance.PlayingCharacter, targetEntity, formulas);
        // Must come before ChooseBest, which reports its choice through this callback, and after
        // that SetData has already filled the list it chooses from.
        filterCraft.SetCallbackOnClick(OnSelected);
        if (formulas.Length > 0)
            filterCraft.ChooseBest();
        else
            Log.Error(TextFormat.Format("formulas is empty {0}", 0));
        InitButton();
    }

    public void InitPanel(StationType craftType)
    {
        // A station type without an entry leaves the title and the objects as they are.
        if (Array.Find(craftPanels, entry => entry.craftType == craftType) is not { } panel)
            return;
        title?.text = LocalizeManager.Instance.GetText(panel.title);
        panel.activeObjects.SetActive(true);
    }

    public void InitButton()
    {
        // The cast names the element type, which foreach couldn't infer from the collection
        // expression. Buttons that aren't set are skipped.
        foreach (var (button, action) in ((Button?, Action)[])
            [(minusButton, OnMinusCraft), (plusButton, OnPlusCraft), (maxButton, OnMaxCraft), (cashButton, OnQuickCraft)])
        {
            button?.onClick.Set(action);
        }
    }

    public virtual void OnSelected(BaseCraftFormula? formula)
    {
        // The list reports a formula again when its row is pressed twice; the amount already set
        // then stays.
        if (formula == currentFormula)
            return;
        currentFormula = formula;
        // Follow gives null if the choice came from the list, where the row is already marked. A
        // formula chosen elsewhere gets its row marked and scrolled to, unless the filter hides
        // it.
        if (formula is not null && filterCraft.Follow(formula) is { } row)
            FirstCraft.ScrollTo(row).Forget();
        // An amount of 5 left from the former formula would otherwise multiply the needs of one
        // that can only be made singly.
        craftAmount = 1;
        multiply?.SetSilently("1");
        MultiplyRow?.SetActive(formula is { CanCraftMultiple: true });
        ShowAll();
    }

    /// <summary>After the player's things have changed.</summary>
    public void Refresh()
    {
        // The list goes first, because it may choose a formula if none was chosen, and ShowAll
        // should draw that one.
        filterCraft.Refresh();
        ShowAll();
        ShowCash();
    }

    public void SetWarningIsCanCraft(UITextKeys message)
    {
        // NONE means that nothing stands in the way: the warning is hidden and the craft button
        // allowed. Any other message is shown and bars the button.
        uiTextkey = message;
        warningIsCanCraft?.text = LanguageManager.GetText(message.ToString(), message.ToString());
        warningIsCanCraft?.SetGameObjectActive(message != UITextKeys.NONE);
        craftButton.Allow(message);
    }

    protected override void OnDestroyed()
    {
        // Both events can outlive the popup and would go on calling it after it was destroyed.
        followed?.onRecached -= OnThingsChanged;
        ClientStorageActions.OnResponseMoveAllItemToStorage -= OnResponseMoveAllItemToStorage;
    }

    // An amount that is being typed stays.
    private void OnThingsChanged()
    {
        if (multiply is not { IsFocused: true })
            Refresh();
    }

    private void ShowAll()
    {
        // ImplementButtonActive ends by calling ShowFormula itself, so the needs are drawn once
        // either way.
        if (currentFormula is { CanCraftMultiple: true })
            ImplementButtonActive();
        else
            ShowFormula();
    }

    // Whoever walks away from a station is done there. A fire that went out asks for fuel.
    public override void IdleProcess()
    {
        if (targetEntity is null)
            return;
        // Not null, but the entity has been destroyed in the meantime.
        if (!targetEntity.Exists())
        {
            Close();
            return;
        }
        // Only craft stations are checked for use; any other target keeps the popup open as long
        // as it exists.
        if (targetEntity is not CraftStationEntity station || GameInstance.PlayingCharacterEntity is not { } player || station.AbleToCraft(player))
            return;
        Close();
        // The fuel panel opens only if the player is still near and both are alive, so walking
        // away from a burnt-out fire just closes the popup.
        if (station is CampfireEntity { IsFire: false } fire && fire.IsNear(player) && !fire.IsDead() && !player.IsDead())
            fire.OnOpenFuelPanel();
    }

    private void ShowCash() => userCash?.text = TextFormat.Number(GameInstance.PlayingCharacter?.UserCash ?? 0, "N0");

    /// <summary>What is different at one kind of station.</summary>
    public partial class CraftPanelObject
    {
        public StationType craftType;

        /// <summary>A key.</summary>
        public string title = "";

        public GameObject?[] activeObjects = [];
    }
}
