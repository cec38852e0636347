/*
 * Fills the creation screen with its choices and keeps what is selected. LoadCharacters makes a
 * preview for each body that can be created and selects the first. OnSelectCharacter shows that
 * preview, hands its model to the body part managers and loads the classes, and
 * OnSelectCharacterClass dresses the model. Factions are loaded apart from this. As the steps are
 * linked by selection events, the handlers must be attached before anything is loaded, which
 * OnEnabled does. MakeCharacter later reads the selected ids and the public lists.
 */
using Engine.Widgets;

namespace Torvane;

// Each choice brings the next: the race its bodies, the body its looks and classes, the class its clothes.
public partial class UICharacterCreate
{
    private readonly UICharacterPreviews<int> previews = new();
    /// <summary>
    /// Filled by LoadCharacters, so that OnSelectCharacter can offer the classes of the chosen
    /// body.
    /// </summary>
    private readonly Dictionary<int, PlayerCharacter[]> playerCharacterDataByEntityId = [];

    /// <summary>
    /// Pairs without a race or a toggle are left out. Of two pairs with the same race the first
    /// counts; without DistinctBy, ToDictionary would throw on the second. Worked out once, so a
    /// later change to raceToggles has no effect.
    /// </summary>
    public Dictionary<CharacterRace, Toggle> RaceToggles => field ??= raceToggles
        .Where(pair => pair is { race: not null, toggle: not null }).DistinctBy(pair => pair.race).ToDictionary(pair => pair.race!, pair => pair.toggle!);

    public UIList CharacterClassList => field ??= MakeList(uiCharacterClassPrefab, uiCharacterClassContainer);

    public UIList FactionList => field ??= MakeList(uiFactionPrefab, uiFactionContainer);

    public UICharacterSelectionManager CharacterSelectionManager =>
        field ??= GetOrAdd<UICharacterSelectionManager>().With(UISelectionMode.Toggle);

    public UICharacterClassSelectionManager CharacterClassSelectionManager =>
        field ??= GetOrAdd<UICharacterClassSelectionManager>().With(UISelectionMode.Toggle);

    public UIFactionSelectionManager FactionSelectionManager =>
        field ??= GetOrAdd<UIFactionSelectionManager>().With(UISelectionMode.Toggle);

    public BaseCharacterModel? SelectedModel => previews.Shown;

    public PlayerCharacter[] SelectableCharacterClasses { get; protected set; } = [];

    public PlayerCharacter? SelectedPlayerCharacter { get; protected set; }

    public PlayerCharacterData? SelectedPlayerCharacterData { get; protected set; }

    public HashSet<CharacterRace> SelectedRaces { get; } = [];

    public Faction? SelectedFaction { get; protected set; }

    public void OnSelectCharacter(UICharacter uiCharacter)
    {
        SelectedPlayerCharacterData = uiCharacter.Data as PlayerCharacterData;
        if (SelectedPlayerCharacterData is not { } data)
            return;
        (SelectedDataId, SelectedEntityId) = (data.DataId, data.EntityId);
        // The looks of the previous body are dropped before the body part managers choose the
        // first ones for this body. Clearing after that would lose the new values.
        PublicBools.Clear();
        PublicInts.Clear();
        PublicFloats.Clear();
        if (previews.Show(data.EntityId) is { } model)
        {
            eventOnShowInstantiatedCharacter.Invoke(model);
            foreach (var manager in uiBodyPartManagers)
            {
                // Attached before SetCharacterModel, because that already selects a look and a
                // colour, and both have to reach PublicInts.
                manager.ModelSelectionManager.eventOnSelect.AddOnce(OnBodyPartModelUISelected);
                manager.ColorSelectionManager.eventOnSelect.AddOnce(OnBodyPartColorUISelected);
                manager.SetCharacterModel(model);
            }
        }
        eventOnSelectCharacter.Invoke(data);
        OnSelectCharacter(data);
        // Last, because choosing the first class replaces the SelectedDataId set above and dresses
        // the preview that is shown by now. A body without known classes gets an empty list.
        LoadClasses(playerCharacterDataByEntityId.GetValueOrDefault(data.EntityId) ?? []);
    }

    public void OnSelectCharacterClass(UICharacterClass uiCharacterClass)
    {
        SelectedPlayerCharacter = uiCharacterClass.Data as PlayerCharacter;
        if (SelectedPlayerCharacter is { } playerClass)
        {
            SelectedDataId = playerClass.DataId;
            Dress(playerClass);
        }
        eventOnSelectCharacterClass.Invoke(uiCharacterClass.Data);
        OnSelectCharacterClass(uiCharacterClass.Data);
    }

    public void OnSelectFaction(UIFaction uiFaction)
    {
        SelectedFaction = uiFaction.Data;
        if (SelectedFaction is not null)
            SelectedFactionId = SelectedFaction.DataId;
        eventOnSelectFaction.Invoke(SelectedFaction);
        OnSelectFaction(SelectedFaction);
    }

    /// <summary>
    /// Kept under the hashed setting id that UIBodyPartManager gave the entry, so looks and colours
    /// of several parts can share one list.
    /// </summary>
    public void OnBodyPartModelUISelected(UIBodyPartModelOption option) => PublicInts.SetValue(option.HashedSettingId, option.Index);

    public void OnBodyPartColorUISelected(UIBodyPartColorOption option) => PublicInts.SetValue(option.HashedSettingId, option.Index);

    /// <summary>
    /// Without race toggles every body is offered. With them, a body without a race is left out, as
    /// is one whose race is not selected.
    /// </summary>
    protected virtual List<BasePlayerCharacterEntity> GetCreatableCharacters() =>
        [.. GameInstance.PlayerCharacterEntities.Values.Where(entity => RaceToggles.Count == 0 || entity.race is { } race && SelectedRaces.Contains(race))];

    /// <summary>What a class wears while its looks are being chosen.</summary>
    protected virtual IEnumerable<BaseItem> GetShownArmors(PlayerCharacter playerClass) => playerClass.ArmorItems.OfType<BaseItem>();

    protected virtual List<Faction> GetSelectableFactions() => [.. GameInstance.Factions.Values.Where(faction => !faction.IsLocked)];

    protected virtual void LoadCharacters()
    {
        previews.Clear();
        playerCharacterDataByEntityId.Clear();
        CharacterSelectionManager.DeselectSelectedUI();
        CharacterSelectionManager.Clear();
        PlayerCharacterData? first = null;
        var index = 0;
        foreach (var entity in GetCreatableCharacters())
        {
            var classes = entity.CharacterDatabases;
            playerCharacterDataByEntityId[entity.EntityId] = classes;
            // A provisional record for preview and entry: its name is the title of the body, and
            // its class the first one, or 0 if there is none.
            var data = new PlayerCharacterData().SetNewPlayerCharacterData(
                entity.EntityTitle, classes.FirstOrDefault()?.DataId ?? 0, entity.EntityId, entity.FactionId);
            first ??= data;
            previews.Add(entity.EntityId, data, characterModelContainer);
            // A body beyond the slots still gets its preview, but no entry: with three slots and
            // five bodies, the last two have none.
            if (index < uiCharacterList.Length)
            {
                uiCharacterList[index].ShowOther(data);
                CharacterSelectionManager.Add(uiCharacterList[index]);
            }
            index++;
        }
        // With entries, the selection event leads to OnSelectCharacter. Without slots the first
        // body is chosen directly, so preview and classes still appear. If no body can be created,
        // nothing is selected.
        if (CharacterSelectionManager.Count > 0)
            CharacterSelectionManager.Select(0);
        else if (first is not null)
            OnSelectCharacter(first);
    }

    protected virtual void LoadFactions() =>
        Fill(FactionList, FactionSelectionManager, GetSelectableFactions(), faction => OnSelectFaction(faction));

    // For screens that add to this one.
    protected virtual void OnSelectCharacter(IPlayerCharacterData playerCharacterData) { }

    protected virtual void OnSelectCharacterClass(BaseCharacter? baseCharacter) { }

    protected virtual void OnSelectFaction(Faction? faction) { }

    protected virtual void OnRaceToggleUpdate(CharacterRace race, bool isOn)
    {
        // A race that is switched off reloads nothing. The bodies are loaded anew when one is
        // switched on.
        if (!isOn)
        {
            SelectedRaces.Remove(race);
            return;
        }
        SelectedRaces.Add(race);
        LoadCharacters();
    }

    private void BeginWithRaces()
    {
        SelectedRaces.Clear();
        if (RaceToggles.Count == 0)
        {
            LoadCharacters();
            return;
        }
        foreach (var (race, toggle) in RaceToggles)
        {
            // Switched off silently, so that switching on the first toggle below is a real change.
            // Its event then selects the race and loads the bodies.
            toggle.SetSilently(false);
            toggle.onValueChanged.Set(isOn => OnRaceToggleUpdate(race, isOn));
        }
        (firstRaceToggle ??= RaceToggles.Values.First()).IsOn = true;
    }

    private void LoadClasses(PlayerCharacter[] classes)
    {
        SelectableCharacterClasses = classes;
        Fill(CharacterClassList, CharacterClassSelectionManager, classes, playerClass => OnSelectCharacterClass(playerClass));
    }

    private void Dress(PlayerCharacter playerClass)
    {
        // These clothes go to the preview alone; MakeCharacter doesn't read them. A screen can
        // leave some out by overriding GetShownArmors.
        List<CharacterItem> worn = [.. GetShownArmors(playerClass).Select(item => CharacterItem.Create(item))];
        var hands = new EquipWeapons();
        if (playerClass.RightHandEquipItem is { } right)
            hands.rightHand = CharacterItem.Create(right);
        if (playerClass.LeftHandEquipItem is { } left)
            hands.leftHand = CharacterItem.Create(left);
        SelectedModel?.SetEquipItems(worn, [hands], 0, false);
    }

    private static void Fill<TData, TUI, TDataEvent, TUIEvent>(
        UIList list, UISelectionManager<TData?, TUI, TDataEvent, TUIEvent> manager, IReadOnlyList<TData> records, Action<TData> choose)
        where TData : class
        where TUI : UISelectionEntry<TData?>
        where TDataEvent : AuthoredEvent<TData?>, new()
        where TUIEvent : AuthoredEvent<TUI>, new()
    {
        manager.DeselectSelectedUI();
        manager.Clear();
        list.HideAll();
        list.Generate(records, (_, record, made) =>
        {
            if (made?.Get<TUI>() is not { } entry)
                return;
            entry.Data = record;
            manager.Add(entry);
        });
        // Selecting the first entry raises the event of the manager. If there are records but no
        // entries, as without a template, the first record goes to choose instead. Without records
        // nothing is chosen.
        if (manager.Count > 0)
            manager.Select(0);
        else if (records.Count > 0)
            choose(records[0]);
    }

    private UIList MakeList(Component? template, Transform? container)
    {
        // Each call adds another list, so the callers keep the result. GetOrAdd would give classes
        // and factions the same one. Without both template and container, the list is left as it
        // was made.
        var made = Add<UIList>();
        if (template is not null && container is not null)
            (made.uiPrefab, made.uiContainer) = (template.GameObject, container);
        return made;
    }
}
