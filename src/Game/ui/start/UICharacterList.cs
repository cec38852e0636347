/*
 * Lists the saved characters with a model for each, and keeps the one that is chosen until the
 * game starts with it. Enabling the screen wires the buttons and calls LoadCharacters, which
 * empties rows, models and choice and then fills them from the save system. Selecting a row
 * reaches OnSelectCharacter, which shows that character's model and hands the character to the
 * network manager. OnClickStart then only asks that manager to start, while OnClickDelete ends in
 * LoadCharacters again. OnFrame animates the shown model and no other.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>The characters that are saved on this device. The chosen one plays.</summary>
public partial class UICharacterList : UIBase
{
    public UICharacter? uiCharacterPrefab;
    public Transform? uiCharacterContainer;
    public Transform? characterModelContainer;
    public Button? buttonStart;
    public Button? buttonDelete;

    /// <summary>Seen while somebody is chosen.</summary>
    public GameObject[] selectedCharacterObjects = [];

    public AuthoredEvent eventOnNoCharacter = new();
    public AuthoredEvent eventOnAbleToCreateCharacter = new();
    public AuthoredEvent eventOnNotAbleToCreateCharacter = new();
    public CharacterDataEvent eventOnSelectCharacter = new();
    public AuthoredEvent eventOnBeforeUpdateAnimation = new();
    public AuthoredEvent eventOnAfterUpdateAnimation = new();
    public CharacterModelEvent eventOnShowInstantiatedCharacter = new();

    /// <summary>
    /// Keyed by the character's Id, so the Id of a selected row finds the model that ShowCharacters
    /// added for it.
    /// </summary>
    private readonly UICharacterPreviews<string> previews = new();

    public UIList CharacterList => field ??= Add<UIList>().With(uiCharacterPrefab?.GameObject, uiCharacterContainer);

    public UICharacterSelectionManager CharacterSelectionManager =>
        (field ??= GetOrAdd<UICharacterSelectionManager>()).With(UISelectionMode.Toggle);

    public BaseCharacterModel? SelectedModel => previews.Shown;

    public PlayerCharacterData? SelectedPlayerCharacterData { get; protected set; }

    protected static LanRpgNetworkManager? Manager => BaseGameNetworkManager.Singleton as LanRpgNetworkManager;

    protected internal virtual void LoadCharacters()
    {
        // The old models have to go first: a reload adds models under the same Ids, and an
        // overwritten entry would leave its model in the scene with nothing left that could
        // destroy it.
        ClearCharacters();
        // The list can open while a game that was started without it is still being entered.
        if (Manager is { IsNetworkActive: false } manager)
            manager.selectedCharacter = null;
        ShowCharacters(GameInstance.Singleton.SaveSystem.LoadCharacters());
    }

    protected void ClearCharacters()
    {
        Clear();
        previews.Clear();
        SelectedPlayerCharacterData = null;
    }

    protected void ShowCharacters(List<PlayerCharacterData> characters)
    {
        // Of a body or class that the game no longer has; the record stays.
        var known = characters.FindAll(character =>
            GameInstance.PlayerCharacterEntities.ContainsKey(character.EntityId) && GameInstance.PlayerCharacters.ContainsKey(character.DataId));
        // Zero means no limit. With a limit of 5, four known characters raise
        // eventOnAbleToCreateCharacter and five raise the other event. Saves that were filtered
        // out above don't count.
        var most = GameInstance.Singleton.maxCharacterSaves;
        (most != 0 && known.Count >= most ? eventOnNotAbleToCreateCharacter : eventOnAbleToCreateCharacter).Invoke();
        if (known.Count == 0)
        {
            eventOnNoCharacter.Invoke();
            return;
        }
        known.Sort(new PlayerCharacterDataLastUpdateComparer().Desc());
        CharacterList.Generate(known, (_, character, made) =>
        {
            if (made?.Get<UICharacter>() is not { } entry)
                return;
            entry.NotForOwningCharacter = AreOthers;
            entry.Data = character;
            // A row joins the selection only when its model was made. Without
            // characterModelContainer there are no models, so the rows are generated but none can
            // be chosen through the manager.
            if (previews.AddAsHeLooks(character.Id, character, characterModelContainer) is not null)
                CharacterSelectionManager.Add(entry);
        });
    }

    /// <summary>Rows for other characters than the one that is played.</summary>
    protected virtual bool AreOthers => true;

    public void OnSelectCharacter(UICharacter uiCharacter)
    {
        // Set before anything else, since the overload called below gives this property, and not
        // its argument, to the manager.
        SelectedPlayerCharacterData = uiCharacter.Data as PlayerCharacterData;
        // Show hides the former model even when it finds none for this Id; the event is raised
        // only for a model that is there.
        if (previews.Show(SelectedPlayerCharacterData?.Id) is { } model)
            eventOnShowInstantiatedCharacter.Invoke(model);
        eventOnSelectCharacter.Invoke(SelectedPlayerCharacterData);
        if (SelectedPlayerCharacterData is not null)
            OnSelectCharacter(SelectedPlayerCharacterData);
        ShowChoices(true);
    }

    public virtual void OnClickStart()
    {
        if (SelectedPlayerCharacterData is null)
            Refuse(UITextKeys.UI_ERROR_NO_CHOSEN_CHARACTER_TO_START, "Cannot start game, No chosen character");
        else
            Manager?.StartGame();
    }

    public virtual void OnClickDelete()
    {
        if (SelectedPlayerCharacterData is null)
        {
            Refuse(UITextKeys.UI_ERROR_NO_CHOSEN_CHARACTER_TO_DELETE, "Cannot delete character, No chosen character");
            return;
        }
        // Kept before the deletion, because the refusal and the look at the remaining saves both
        // need it.
        var name = SelectedPlayerCharacterData.CharacterName;
        if (!HeldCharacters.TryDelete(SelectedPlayerCharacterData))
        {
            UISceneGlobal.Singleton?.ShowMessageDialog(Markup.Neutralize(name), LocalizeManager.Instance.GetText("TEXT_CHARACTER_IS_PLAYED"));
            return;
        }
        // Lessons are remembered by name, and two saves may share one. The saves are read again
        // after the deletion, and the memory goes only when no other character still bears that
        // name.
        if (!GameInstance.Singleton.SaveSystem.LoadCharacters().Exists(other => other.CharacterName == name))
            LessonMemory.Forget(name);
        LoadCharacters();
    }

    protected override void OnEnabled()
    {
        // OnDisabled leaves these handlers in place, so AddOnce keeps a second opening from
        // running them twice for one click.
        buttonStart?.onClick.AddOnce(OnClickStart);
        buttonDelete?.onClick.AddOnce(OnClickDelete);
        CharacterSelectionManager.eventOnSelect.AddOnce(OnSelectCharacter);
        LoadCharacters();
    }

    /// <summary>
    /// This also empties SelectedModel, so OnFrame has nothing to animate. The chosen data stays
    /// until the next opening reloads the list.
    /// </summary>
    protected override void OnDisabled() => previews.Clear();

    protected override void OnFrame()
    {
        if (SelectedModel is null)
            return;
        eventOnBeforeUpdateAnimation.Invoke();
        SelectedModel.UpdateAnimation(Time.Delta);
        eventOnAfterUpdateAnimation.Invoke();
    }

    protected virtual void OnSelectCharacter(IPlayerCharacterData playerCharacterData)
    {
        playerCharacterData.LeaveLostMap();
        Manager?.selectedCharacter = SelectedPlayerCharacterData;
    }

    internal static void Refuse(UITextKeys message, string warning)
    {
        UISceneGlobal.Singleton?.ShowErrorDialog(message);
        Log.Warning(warning);
    }

    private void Clear()
    {
        CharacterSelectionManager.DeselectSelectedUI();
        CharacterSelectionManager.Clear();
        CharacterList.HideAll();
        // Nobody is chosen after this, so the buttons stay hidden until OnSelectCharacter brings
        // them back.
        ShowChoices(false);
    }

    private void ShowChoices(bool isShown)
    {
        buttonStart?.GameObject.SetActive(isShown);
        buttonDelete?.GameObject.SetActive(isShown);
        selectedCharacterObjects.SetActive(isShown);
    }
}
