/*
 * Shows one dialog at a time: title, words, picture and voice are filled here, and then RenderUI
 * of the dialog adds its parts and answers. UpdateData does this work and skips a dialog whose
 * title equals that of the last one shown. While enabled, the window listens to the playing
 * character and asks for an update when his data or quests change. Answers are looked up by number
 * or by a test through FindAnswer.
 */
using Engine.Net;
using Engine.Sounds;
using Engine.Widgets;

namespace Torvane;

/// <summary>The window of a conversation. It shows what is said; the rest of it belongs to the dialog.</summary>
public partial class UINpcDialog : UISelectionEntry<BaseNpcDialog?>
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyDescription = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public Image? imageIcon;
    public SoundSource? voiceSource;
    public UINpcDialogMenu? uiMenuPrefab;
    public Transform? uiMenuContainer;
    public GameObject? uiMenuRoot;
    public UICharacterQuest? uiCharacterQuest;
    public UIItemCraft? uiCraftItem;
    public UINpcDialogConfirmRequirement? uiConfirmRequirement;

    /// <summary>Above the answers: what the player lacks for an offer.</summary>
    [Authored] private Label? whyOff;

    public AuthoredEvent onSwitchToNormalDialog = new();
    public AuthoredEvent onSwitchToQuestDialog = new();
    public AuthoredEvent onSwitchToSellItemDialog = new();
    public AuthoredEvent onSwitchToCraftItemDialog = new();
    public AuthoredEvent onSwitchToSaveRespawnPointDialog = new();
    public AuthoredEvent onSwitchToWarpDialog = new();
    public AuthoredEvent onSwitchToRefineItemDialog = new();
    public AuthoredEvent onSwitchToDismantleItemDialog = new();
    public AuthoredEvent onSwitchToPlayerStorageDialog = new();
    public AuthoredEvent onSwitchToGuildStorageDialog = new();
    public AuthoredEvent onSwitchToRepairItemDialog = new();

    /// <summary>
    /// The dialog shown last; UpdateData compares titles with it, and null makes the next update
    /// fill everything.
    /// </summary>
    private BaseNpcDialog? _lastData;
    /// <summary>
    /// The character whose events are held at present, kept so that they can be given back when
    /// another takes over.
    /// </summary>
    private BasePlayerCharacterEntity? _previousEntity;

    public UIList CacheMenuList => field ??= Add<UIList>().With(uiMenuPrefab?.GameObject, uiMenuContainer);

    /// <summary>
    /// An empty text hides the label.
    /// </summary>
    public void TellWhyOff(string why)
    {
        whyOff?.GameObject.SetActive(why.Length > 0);
        whyOff?.Text = why;
    }

    public UINpcDialogMenu? FindAnswer(int number) => FindAnswer(answer => answer.Number == number);

    public UINpcDialogMenu? FindAnswer(Predicate<UINpcDialogMenu> isMeant)
    {
        // With the menu hidden the count starts at -1, so answers left from an earlier dialog are
        // never found. Otherwise it runs from the last to the first, and of several that match the
        // last one wins.
        for (var i = uiMenuRoot is { ActiveInHierarchy: true } ? CacheMenuList.ListCount - 1 : -1; i >= 0; i--)
        {
            if (CacheMenuList.Uis[i].Get<UINpcDialogMenu>() is { } answer && isMeant(answer))
                return answer;
        }
        return null;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // A clip that was set while the window was inactive has not been played, since Speak needs
        // an active object.
        Speak();
        GameInstance.onSetPlayingCharacter += GameInstance_onSetPlayingCharacter;
        GameInstance_onSetPlayingCharacter(GameInstance.PlayingCharacterEntity);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        voiceSource?.Stop();
        // Without this, enabling the window again would play the old clip before a new dialog is
        // set.
        voiceSource?.Clip = null;
        GameInstance.onSetPlayingCharacter -= GameInstance_onSetPlayingCharacter;
        // Null gives back the events of the character and asks for no update.
        GameInstance_onSetPlayingCharacter(null);
    }

    /// <summary>The same is asked again, and something has changed since: what was wanted has been brought.</summary>
    public void ShowAgain()
    {
        // Otherwise UpdateData would find the same title and return at once.
        _lastData = null;
        ForceUpdate();
    }

    /// <summary>Two dialogs with the same title are one to the window, so neighbours have different ones.</summary>
    protected override void UpdateData()
    {
        if (Data is not { } dialog || _lastData?.Title == dialog.Title)
            return;
        uiTextTitle?.text = Fill(formatKeyTitle, dialog.Title);
        // Thanks from the tutorial go before the dialog's own words.
        var words = TutorialManager.Instance.MainTutorialManager?.TakeThanks(dialog.Title) ?? dialog.DescribeTo(GameInstance.PlayingCharacter);
        // The warning is added after Fill, so its colour tags do not pass through the format or
        // the replacing of keys.
        uiTextDescription?.text = Fill(formatKeyDescription, words) + FindWarning(dialog);
        uiTextDescription?.SetGameObjectActive(uiTextDescription.text.Length > 0);
        if (imageIcon is not null)
        {
            imageIcon.GameObject.SetActive(dialog.Icon is not null);
            imageIcon.Sprite = dialog.Icon;
            imageIcon.KeepsAspect = true;
        }
        voiceSource?.Stop();
        voiceSource?.Clip = dialog.Voice;
        Speak();
        // The reason shown so far belonged to an offer of the earlier dialog.
        TellWhyOff("");
        dialog.RenderUI(this);
        // Set last, so that a dialog whose filling threw an exception is not taken for shown.
        _lastData = dialog;
    }

    /// <summary>
    /// Formats first and replaces keys afterwards, so keys in the format and in the text are both
    /// replaced.
    /// </summary>
    private static string Fill(UILocaleKeySetting format, string text) =>
        GameInstance.Singleton.MessageManager.ReplaceKeysToMessages(TextFormat.Format(format.ToFormat(), text));

    private void Speak()
    {
        if (voiceSource?.Clip is not null && GameObject.ActiveInHierarchy)
            voiceSource.Play();
    }

    private void GameInstance_onSetPlayingCharacter(IPlayerCharacterData? character)
    {
        // The old character has to be released before the field is overwritten, or his events
        // would go on updating this window.
        RemoveEvents(_previousEntity);
        _previousEntity = character as BasePlayerCharacterEntity;
        AddEvents(_previousEntity);
        if (_previousEntity is not null)
            ForceUpdate();
    }

    private void AddEvents(BasePlayerCharacterEntity? entity)
    {
        if (entity is null)
            return;
        // Removing first keeps each handler attached once, even if the same character is added
        // twice; removing one that is not attached does nothing.
        RemoveEvents(entity);
        entity.onRecached += ForceUpdate;
        entity.onQuestsOperation += PlayingCharacterEntity_onQuestsOperation;
    }

    private void RemoveEvents(BasePlayerCharacterEntity? entity)
    {
        if (entity is null)
            return;
        entity.onRecached -= ForceUpdate;
        entity.onQuestsOperation -= PlayingCharacterEntity_onQuestsOperation;
    }

    private void PlayingCharacterEntity_onQuestsOperation(SyncListOperation operation, int index) => ForceUpdate();

    /// <summary>
    /// Warns of a warp when the player is below the lowest beast level of the map: level 9 against
    /// 10 warns, 10 against 10 does not. For a quest it warns when SharedGoods finds a loser.
    /// Without a player, map or quest there is no warning.
    /// </summary>
    private static string FindWarning(BaseNpcDialog dialog)
    {
        var warning = (dialog, GameInstance.PlayingCharacterEntity) switch
        {
            (NpcDialog { type: NpcDialogType.Warp, warpMap: { } map }, { } player) when player.Level < map.lowestBeastLevel =>
                TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_TOO_DANGEROUS"), player.Level, map.lowestBeastLevel),
            (NpcDialog { type: NpcDialogType.Quest, quest: { } quest }, { } player) when SharedGoods.FindLoser(player, quest) is { } loser =>
                TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_ALSO_COUNTED"), loser.Title),
            _ => null,
        };
        // The line break sets the warning below the words.
        return warning is null ? "" : $"\n<color=#ff8a75>{warning}</color>";
    }
}
