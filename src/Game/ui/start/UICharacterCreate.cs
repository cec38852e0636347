/*
 * Holds the life cycle of the creation screen and makes the finished character. OnEnabled attaches
 * the handlers and then loads races and factions, so that the first selections already reach them.
 * While a preview is shown, OnFrame names and animates it. OnClickCreate leads to CreateHere,
 * which checks the length of the name, saves what MakeCharacter builds from the selected ids and
 * public lists, and then raises eventOnCreateCharacter. OnDisabled drops previews and name, and
 * the next OnEnabled loads the choices anew.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Makes a new character: a body, a class, a side, looks and a name. Each choice is seen at once.</summary>
public partial class UICharacterCreate : UIBase
{
    /// <summary>
    /// These are 64 signs, worth 6 bits each, so an id of 21 signs has room for 126 bits.
    /// </summary>
    private const string IdSigns = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ1234567890_-";
    private const int IdLength = 21;
    private const double LetterPause = 0.6;

    public Transform? characterModelContainer;
    public CharacterRaceTogglePair[] raceToggles = [];

    /// <summary>One for each body that can be had.</summary>
    public UICharacter[] uiCharacterList = [];

    public UICharacterClass? uiCharacterClassPrefab;
    public Transform? uiCharacterClassContainer;
    public UIFaction? uiFactionPrefab;
    public Transform? uiFactionContainer;
    public InputField? inputCharacterName;
    public InputFieldWrapper? uiInputCharacterName;
    public Button? buttonCreate;
    public UIBodyPartManager[] uiBodyPartManagers = [];
    public AuthoredEvent eventOnCreateCharacter = new();
    public CharacterDataEvent eventOnSelectCharacter = new();
    public FactionEvent eventOnSelectFaction = new();
    public CharacterClassEvent eventOnSelectCharacterClass = new();
    public AuthoredEvent eventOnBeforeUpdateAnimation = new();
    public AuthoredEvent eventOnAfterUpdateAnimation = new();
    public CharacterModelEvent eventOnShowInstantiatedCharacter = new();
    public Toggle? firstRaceToggle;

    /// <summary>
    /// The name as last seen by ShowName, and beside it the unscaled time at which it changed.
    /// </summary>
    private string typedName = "";
    private double typedAt;

    public List<CharacterDataBoolean> PublicBools { get; } = [];

    public List<CharacterDataInt32> PublicInts { get; } = [];

    public List<CharacterDataFloat32> PublicFloats { get; } = [];

    public int SelectedEntityId { get; protected set; }

    public int SelectedDataId { get; protected set; }

    public int SelectedFactionId { get; protected set; }

    public virtual void OnClickCreate() => CreateHere();

    /// <summary>Saves it on this device.</summary>
    protected void CreateHere()
    {
        // Spaces around the name don't count, and a missing field gives an empty name. Both limits
        // are themselves allowed: with 2 and 16, names of 2 and of 16 letters pass.
        var characterName = uiInputCharacterName?.text.Trim() ?? "";
        if (characterName.Length < GameInstance.Singleton.minCharacterNameLength)
            UICharacterList.Refuse(UITextKeys.UI_ERROR_CHARACTER_NAME_TOO_SHORT, "Cannot create character, character name is too short");
        else if (characterName.Length > GameInstance.Singleton.maxCharacterNameLength)
            UICharacterList.Refuse(UITextKeys.UI_ERROR_CHARACTER_NAME_TOO_LONG, "Cannot create character, character name is too long");
        else
        {
            // Saved before the event, so that a listener who loads the characters can find the new
            // one.
            SaveCreatingPlayerCharacter(characterName);
            eventOnCreateCharacter.Invoke();
        }
    }

    protected virtual void SaveCreatingPlayerCharacter(string characterName) =>
        GameInstance.Singleton.SaveSystem.SaveCharacter(MakeCharacter(characterName));

    /// <summary>As it was chosen.</summary>
    protected PlayerCharacterData MakeCharacter(string characterName)
    {
        var created = new PlayerCharacterData { Id = GenericUtils.GetUniqueId(IdLength, IdSigns) };
        created.SetNewPlayerCharacterData(characterName, SelectedDataId, SelectedEntityId, SelectedFactionId).SetFirstHotkeys();
        (created.PublicBools, created.PublicInts, created.PublicFloats) = (PublicBools, PublicInts, PublicFloats);
        return created;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // A plain input field gets a wrapper, because the name is read through the wrapper
        // everywhere else. One that is already assigned is kept.
        if (uiInputCharacterName is null && inputCharacterName is not null)
        {
            uiInputCharacterName = inputCharacterName.GetOrAdd<InputFieldWrapper>();
            uiInputCharacterName.standardInputField = inputCharacterName;
        }
    }

    protected override void OnStarted() => CharacterSelectionManager.Select(0);

    protected override void OnEnabled()
    {
        // The page can be enabled again and again, and OnDisabled leaves these handlers attached,
        // so they must not be added a second time.
        buttonCreate?.onClick.AddOnce(OnClickCreate);
        CharacterSelectionManager.eventOnSelect.AddOnce(OnSelectCharacter);
        CharacterClassSelectionManager.eventOnSelect.AddOnce(OnSelectCharacterClass);
        FactionSelectionManager.eventOnSelect.AddOnce(OnSelectFaction);
        BeginWithRaces();
        LoadFactions();
    }

    protected override void OnDisabled()
    {
        // The previews are made again by LoadCharacters when the page is next enabled.
        previews.Clear();
        uiInputCharacterName?.text = "";
    }

    protected override void OnFrame()
    {
        if (SelectedModel is null)
            return;
        ShowName();
        eventOnBeforeUpdateAnimation.Invoke();
        // The preview is moved from here, between the two events, so that listeners can act right
        // before and right after it.
        SelectedModel.UpdateAnimation(Time.Delta);
        eventOnAfterUpdateAnimation.Invoke();
    }

    // Not with each letter, because some of his clothes have the colour of his name.
    private void ShowName()
    {
        var name = uiInputCharacterName?.text.Trim() ?? "";
        if (name != typedName)
            (typedName, typedAt) = (name, Time.UnscaledNow);
        // While somebody types, a changed name waits until more than 0.6 has passed since the last
        // change: with letters at 10.0 and 10.4, it is shown after 11.0. Once the typing ends, it
        // is shown at once.
        if (!Focus.IsTyping || Time.UnscaledNow - typedAt > LetterPause)
            previews.Name(name);
    }
}
