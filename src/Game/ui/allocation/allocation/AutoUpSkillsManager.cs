/*
 * Leads the player from a new level to spending his points. Initialized loads the advice, waits
 * for the character and follows his onLevelChange; a rise then runs OnOpenPopupAutoUpSkill, which
 * works out the class and opens the offer. Its button leads to EnterChooseClass, which goes
 * straight on if currentClass is known and otherwise asks for a class and then a style, saving
 * both in Preferences. ClearAutoSkill undoes the subscriptions and drops instance, and the next
 * use of Instance makes a new manager.
 */
using Engine.Storage;
using Torvane;

namespace Brevant;

/// <summary>
/// Offers to spend a character's points by advice, after each new level. The player names a class and a style once. Each map
/// begins with a new one.
/// </summary>
public partial class AutoUpSkillsManager
{
    private const string classNameSave = "ClassNameSave";
    /// <summary>
    /// Holds the name of the style, such as TYPE_B, so renaming a member of EAttributeType makes
    /// saved choices unreadable.
    /// </summary>
    private const string classAttributeSave = "ClassAttributeSave";

    /// <summary>
    /// Tasks that outlive a map compare it with this to learn that their manager has been dropped.
    /// </summary>
    private static AutoUpSkillsManager? instance;

    // Somebody may rise by several levels at once.
    private readonly PopupPlace<AutoUpSkillPopup> offer = new(static ui => ui.CreatePanel<AutoUpSkillPopup>());
    private readonly PopupPlace<ChooseClassPopup> choice = new();

    /// <summary>
    /// Null after ChooseAgain, and empty if there is no advice on the saved class. Either way
    /// EnterChooseClass asks for one.
    /// </summary>
    private string? currentClass;
    private EAttributeType currentAttributeType;
    private AutoUpSkillsDatabase? autoUpSkillsDatabase;
    /// <summary>
    /// Kept apart from GameInstance, so that the handler is taken off the character it was put on,
    /// even if another is played by then.
    /// </summary>
    private BasePlayerCharacterEntity? followed;

    /// <summary>The three styles of every class. Their names are parts of text keys.</summary>
    public enum EAttributeType
    {
        TYPE_A = 0,
        TYPE_B = 1,
        TYPE_C = 2,
    }

    public static AutoUpSkillsManager Instance => instance ??= new();

    private AutoUpSkillPopup? autoUpSkillPopup => offer.Popup;

    private ChooseClassPopup? chooseClassPopup => choice.Popup;

    public static async Task OpenPopupCharacter(CharacterPopup.ECharacterPopupPage page) =>
        (await CharacterPopup.Place.Open())?.OpenPage(page);

    public async Task Initialized()
    {
        // Nothing here works without the advice, so a missing asset throws instead of leaving the
        // field null.
        autoUpSkillsDatabase = await ResourceController.GetAssetAddressable<AutoUpSkillsDatabase>("AutoUpSkill", permanent: true)
            ?? throw new InvalidOperationException("there is no advice on points");
        autoUpSkillsDatabase.Initialized();
        // The second condition ends the wait if the map is left before a character appears.
        await Wait.Until(() => GameInstance.PlayingCharacterEntity.Exists() || instance != this);
        if (instance != this)
            return;
        OnSubscription();
        // Points he had before the subscription raise no event, so the offer is started by hand.
        if (GameInstance.PlayingCharacterEntity is { StatPoint: > 0 } player)
            OnLevelChange(player.Level);
    }

    public void OnSubscription()
    {
        // Makes a second call harmless: the old handler goes before the new one is added.
        OnUnSubscription();
        followed = GameInstance.PlayingCharacterEntity;
        followed?.onLevelChange += OnLevelChange;
    }

    public void OnUnSubscription()
    {
        followed?.onLevelChange -= OnLevelChange;
        followed = null;
    }

    /// <summary>
    /// The level isn't used, which lets Initialized and OfferAgain call this without a real rise.
    /// </summary>
    public void OnLevelChange(int level) => OnOpenPopupAutoUpSkill(true).Forget();

    /// <param name="isShowAutoAttributePanel">Whether it ends with an offer to spend the points now.</param>
    public async Task OnOpenPopupAutoUpSkill(bool isShowAutoAttributePanel)
    {
        if (autoUpSkillsDatabase is null)
            return;
        if (autoUpSkillPopup.Exists())
            autoUpSkillPopup.PanelAutoSkills.ClearCacheAuto();
        // A saved class comes first, then the one already in currentClass, then the character's
        // own if there is advice on it.
        if (Preferences.Has(classNameSave))
        {
            currentClass = Preferences.GetString(classNameSave);
            // TryParse also takes bare numbers, such as 7, so IsDefined turns away those that name
            // no style. The style then stays as it was.
            if (Enum.TryParse<EAttributeType>(Preferences.GetString(classAttributeSave), out var style) && Enum.IsDefined(style))
                currentAttributeType = style;
        }
        else if (string.IsNullOrEmpty(currentClass) && GameInstance.PlayingCharacter?.GetDatabase()?.Id is { } own
            && autoUpSkillsDatabase.GetAllClass().Contains(own))
        {
            currentClass = own; // he has said so when he made his character
        }
        // A class may be saved that the advice doesn't know. Emptied here, it makes
        // EnterChooseClass ask again.
        if (!string.IsNullOrEmpty(currentClass) && !autoUpSkillsDatabase.GetAllClass().Contains(currentClass))
            currentClass = "";
        if (await offer.Open() is not { } popup)
            return;
        popup.Initialized();
        popup.SetActiveButtonPickUp(true);
        popup.SetCallClickAutoPickup(() => EnterChooseClass(isShowAutoAttributePanel).Forget());
    }

    public async Task EnterChooseClass(bool isShowAutoAttributePanel)
    {
        if (!string.IsNullOrEmpty(currentClass))
        {
            EnterProcessAutoUpAttribute(isShowAutoAttributePanel);
            return;
        }
        if (autoUpSkillsDatabase is null)
            return;
        if (await choice.Open() is not { } popup)
            return;
        popup.Initialized();
        popup.SpawnClass(autoUpSkillsDatabase.GetAllClass());
        popup.InitButtonConfirmClass();
        popup.SetCallbackOnClickDetailsClass((_, _) => { });
        popup.SetCallbackOnConfirmClass(className =>
        {
            // Known from now on, but saved only together with the style, so stopping halfway
            // leaves the saved choice untouched.
            currentClass = className;
            EnterChooseAttributeType(className, isShowAutoAttributePanel);
        });
    }

    public void EnterChooseAttributeType(string className, bool isShowAutoAttributePanel)
    {
        // Works inside the popup that EnterChooseClass has opened, and does nothing once that is
        // closed.
        if (autoUpSkillsDatabase is null || !chooseClassPopup.Exists())
            return;
        chooseClassPopup.SpawnAttributeType(autoUpSkillsDatabase);
        chooseClassPopup.SetCallbackOnConfirmAttribute(type =>
        {
            // Set before the next step is entered, so that the points go by the new style and not
            // by the last one.
            currentAttributeType = type;
            Preferences.SetString(classNameSave, className);
            Preferences.SetString(classAttributeSave, type.ToString());
            EnterProcessAutoUpAttribute(isShowAutoAttributePanel);
            chooseClassPopup.Close();
        });
        chooseClassPopup.SetCallbackOnClickBack(() => ChooseAgain(isShowAutoAttributePanel));
    }

    /// <summary>For the menu.</summary>
    public void OnClickChangeClass() => ChooseAgain(false);

    /// <summary>For whoever asks for advice, whichever kind of points he has left.</summary>
    public async Task Advise()
    {
        // The skills panel lives in this popup, so the popup has to be open before
        // EnterProcessAutoSkill is called.
        if (!autoUpSkillPopup.Exists())
            await OnOpenPopupAutoUpSkill(true);
        // Stat points come first; skills are offered only when none of those are left.
        if (GameInstance.PlayingCharacterEntity is { StatPoint: > 0 })
            await EnterChooseClass(true);
        else
            EnterProcessAutoSkill(true);
    }

    public void CloseAutoUpSkillPopup()
    {
        if (autoUpSkillPopup.Exists())
            autoUpSkillPopup.Close();
    }

    /// <summary>Whoever has looked at his points and left some may want advice after all.</summary>
    public void OfferAgain()
    {
        if (followed.Exists() && followed.StatPoint > 0)
            OnLevelChange(followed.Level);
    }

    public async Task OpenPopupDetailsClass(string className, Transform transform)
    {
        // Closes the details of the class looked at before, so that they don't pile up.
        DetailsClassPopup.Instance?.Close();
        if (UIManager.Instance is not { } ui || await ui.CreateDialog<DetailsClassPopup>() is not { } popup)
            return;
        // The details show the points of the row for level 1, in the style chosen last.
        if (autoUpSkillsDatabase?.GetRawListAttributeRecommend(className, currentAttributeType)?.GetValueOrDefault(1) is { } points)
            popup.SetData(className, points, transform.Position.X, transform.Position.Y);
        else
            Log.Error("not have attibute int 1");
    }

    /// <summary>The map is left; its popups go by themselves.</summary>
    public void ClearAutoSkill()
    {
        OnUnSubscription();
        ClientCharacterActions.onResponseIncreaseSkillLevel -= onResponseIncreaseSkillLevel;
        // Cancelled before it is disposed of, since a disposed source can't be cancelled and a
        // wait in DelayUpSkill would go on.
        cancellationTokenSource?.Cancel();
        cancellationTokenSource?.Dispose();
        cancellationTokenSource = null;
        // From here on, comparisons of instance with this fail in tasks still running, and they
        // stop.
        instance = null;
    }

    private void ChooseAgain(bool isShowAutoAttributePanel)
    {
        // With the class still set, EnterChooseClass would skip the question. The saved choice
        // stays until a new one is confirmed.
        currentClass = null;
        EnterChooseClass(isShowAutoAttributePanel).Forget();
    }
}
