using Brevant;
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>Lists who is found where on the map, and sends the player there.</summary>
public partial class MapEntityDetector : Component
{
    // One ends a few steps beside what one goes to.
    private const float SamePlace = 8;

    // What a pin stands on may have moved a little since it was pressed.
    private const float SamePin = 2;

    public ToggleGroup? toggleGroup;

    /// <summary>For those of the player's party who are on this map.</summary>
    public Transform? uiContainerParty;

    /// <summary>For what stands beside the world, with the numbers of its pins.</summary>
    public Transform? uiContainerQuests;

    public Transform? uiContainerMobs;
    public Transform? uiContainerNpcs;
    public GameObject? uiMapEntityPrefab;
    public GameObject? uiMapQuestPrefab;
    public ScrollView? scrollRect;
    public TextWrapper? title;
    public TextWrapper? desc;
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public UILocaleKeySetting formatKeyLevels = new(UIFormatKeys.UI_FORMAT_SIMPLE_MIN_TO_MAX);

    /// <summary>Shown only where there is somebody to go to, and a character that finds its way.</summary>
    public GameObject? travelButton;

    private readonly Dictionary<MonsterCharacterData, Toggle> listMonsterToggle = [];
    private readonly Dictionary<Npc, Toggle> listNPCToggle = [];
    private readonly List<GameObject> uis = [];
    private readonly Dictionary<BasePlayerCharacterEntity, Toggle> friends = [];

    private BaseMapInfo? currentMapInfo;
    private string? language;
    private Vector3 targetPosition;
    private IGoal? goal;
    private BasePlayerCharacterEntity? targetFriend;
    private Toggle? lastChosen;
    private string lastTitle = "";

    // One entry is on from the beginning, so that the button leads somewhere: to a friend who has fallen, or to the quest that he is about to
    // do. That isn't the player's choice yet.
    private bool isChosen;

    // Since he was sent somewhere.
    private bool isChosenAnew;

    public Dictionary<MonsterCharacterData, Toggle> ListMonsterToggle => listMonsterToggle;

    public Dictionary<Npc, Toggle> ListNPCToggle => listNPCToggle;

    public Vector3 TargetPositon => targetPosition;

    /// <summary>Where whoever the player has chosen here lives or stands. Once he is on his way, its end is marked.</summary>
    internal Vector3? Chosen => !isChosenAnew || LeadsToPin || goal is QuestPlaces ? null // quests have pins of their own
        : targetFriend.Exists() ? targetFriend.EntityTransform.Position : goal?.Place ?? targetPosition;

    /// <summary>The player has pointed at the map since he last chose somebody here.</summary>
    public bool LeadsToPin { get; private set; }

    private static PlayerCharacterController? Controller => BasePlayerCharacterController.Singleton as PlayerCharacterController;

    /// <summary>The player is on his way, and has chosen nothing else since.</summary>
    internal bool IsGoing => !isChosenAnew && Errand.IsOnTheWay;

    /// <summary>Of whoever was chosen last, if that is where he is found.</summary>
    internal string? FindName(Vector3 place)
    {
        return lastTitle.Length > 0 && (IsThere(targetPosition) || goal?.Place is { } nearest && IsThere(nearest)) ? lastTitle : null;

        bool IsThere(Vector3 found) => MapPlane.Along(found - place).Length() < SamePlace;
    }

    /// <summary>For a button.</summary>
    public void OnClickTravel()
    {
        if (!Controller.Exists() || uis.Count == 0)
            return;
        isChosenAnew = false;
        if (targetFriend.Exists())
            Controller.GoAfter(targetFriend);
        else if (LeadsToPin)
            Errand.GoBeside(targetPosition);
        else if (goal is not null)
            Errand.Go(goal);
        else
            Errand.GoNear(targetPosition);
    }

    /// <summary>To whatever a pin there stands for, as if it had been chosen in the list.</summary>
    internal bool TravelTo(Vector3 pinned)
    {
        if ((FindQuest(pinned) ?? FindPerson(pinned)) is not { } entry)
            return false;
        entry.IsOn = true;
        OnClickTravel();
        return true;
    }

    private Toggle? FindPerson(Vector3 place)
    {
        foreach (var (person, entry) in listNPCToggle)
        {
            if (MapPlane.Along(person.position - place).Length() < SamePin)
                return entry;
        }
        return null;
    }

    /// <summary>Until somebody is chosen again.</summary>
    public void LeadToPin(Vector3 place)
    {
        toggleGroup?.SwitchAllOff();
        (targetPosition, goal, targetFriend, LeadsToPin) = (place, null, null, true);
        lastTitle = "";
        isChosenAnew = false;
        OnValueChanged("", "");
    }

    /// <summary>When the pin is gone, whoever was chosen before it is so again.</summary>
    public void ForgetPin()
    {
        if (!LeadsToPin)
            return;
        if (!isChosen || !lastChosen.Exists())
            BeginWithFirst();
        else
            lastChosen.IsOn = true;
        isChosenAnew = false;
    }

    // Whoever is on his way may go elsewhere.
    private void BeginWithFirst()
    {
        if (Errand.IsOnTheWay)
        {
            toggleGroup?.SwitchAllOff();
            OnValueChanged("", "");
        }
        else
        {
            var fallen = friends.FirstOrDefault(friend => friend.Key.Exists() && friend.Key.IsDead()).Value;
            var quest = quests.TryGetValue(UICharacterQuests.Latest, out var latest) ? latest : quests.Values.FirstOrDefault();
            if ((fallen ?? quest.Toggle ?? uis.FirstOrDefault()?.GetInChildren<Toggle>()) is { IsOn: false } first)
                first.IsOn = true;
        }
        isChosen = isChosenAnew = false;
    }

    protected override void OnFrame()
    {
        if (!isChosen && !LeadsToPin && Errand.IsOnTheWay == toggleGroup?.FindOn() is not null)
            BeginWithFirst();
        FollowQuests();
    }

    public void OnValueChanged(string entryTitle, string entryDescription)
    {
        title?.text = entryTitle;
        desc?.text = entryDescription;
        scrollRect?.Position = Vector2.One;
    }

    protected override void OnEnabled()
    {
        if (BaseGameNetworkManager.CurrentMapInfo is not { } map)
            return;
        ListParty();
        ListQuests();
        if (map == currentMapInfo && language == LanguageManager.CurrentLanguageKey)
        {
            if (!isChosen && !LeadsToPin)
                BeginWithFirst();
            ShowTop();
            return;
        }
        (currentMapInfo, language) = (map, LanguageManager.CurrentLanguageKey);
        uis.Clear();
        Clear(uiContainerMobs);
        listMonsterToggle.Clear();
        var areas = Scenes.FindAll<MonsterSpawnArea>();
        foreach (var placement in map.MonsterCharacterDatas)
        {
            if (placement.monster is { } monster
                && AddPlace(uiContainerMobs, monster.Title, monster.Description, placement.position, FindBody(monster), monster, ReadLevels(monster, areas)) is { } toggle)
                listMonsterToggle.TryAdd(placement, toggle);
        }
        Clear(uiContainerNpcs);
        listNPCToggle.Clear();
        foreach (var npc in GameInstance.MapNpcs.GetValueOrDefault(map.Id) ?? [])
        {
            if (npc.entityPrefab is not { isThing: true } && AddPlace(uiContainerNpcs, npc.Title, GameInstance.Singleton.MessageManager.ReplaceKeysToMessages(npc.Description), npc.position, npc.entityPrefab?.GameObject) is { } toggle)
                listNPCToggle.TryAdd(npc, toggle);
        }
        travelButton?.SetActive(uis.Count > 0 && Controller.Exists());
        BeginWithFirst();
        ShowTop();
    }

    // Whoever opens the map looks for his quests.
    private void ShowTop() => uiContainerMobs?.GameObject.GetInParent<ScrollView>()?.Position = Vector2.One;

    private static GameObject? FindBody(MonsterCharacter monster) =>
        GameInstance.MonsterCharacterEntities.Values.FirstOrDefault(entity => entity.CharacterDatabase == monster)?.GameObject;

    private string ReadLevels(MonsterCharacter monster, MonsterSpawnArea[] areas)
    {
        var homes = Array.FindAll(areas, area => area.Kinds.Any(kind => kind.CharacterDatabase == monster));
        if (homes.Length == 0)
            return "";
        var (least, most) = (homes.Min(area => area.minLevel), homes.Max(area => area.maxLevel));
        return TextFormat.Format(formatKeyLevel.ToFormat(), least == most ? $"{least}" : TextFormat.Format(formatKeyLevels.ToFormat(), least, most));
    }

    // They come and go while the other entries stay.
    private void ListParty()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        foreach (var (friend, toggle) in friends.ToArray())
        {
            if (IsOfParty(friend, player))
                continue;
            friends.Remove(friend);
            toggle.GameObject.Destroy();
            if (friend != targetFriend)
                continue;
            targetFriend = null;
            BeginWithFirst();
        }
        foreach (var friend in Scenes.FindAll<BasePlayerCharacterEntity>())
        {
            if (!IsOfParty(friend, player))
                continue;
            if (friends.TryGetValue(friend, out var listed))
            {
                TellState(friend, listed); // his level may have risen since the map was open last
                ShowFace(listed.GameObject, PlayerFaces.Find(friend.Id));
                continue;
            }
            if (Add(uiContainerParty, friend.CharacterName, friend.GetDatabase()?.Title ?? "", "", PlayerFaces.Find(friend.Id), () => Choose(friend)) is not { } toggle)
                continue;
            friends.Add(friend, toggle);
            TellState(friend, toggle);
        }
        uiContainerParty?.GameObject.SetActive(friends.Count > 0);

        void Choose(BasePlayerCharacterEntity friend) => (targetPosition, goal, targetFriend) = (friend.EntityTransform.Position, null, friend);
    }

    // Whoever has fallen is looked for, so it says where instead of his level.
    private void TellState(BasePlayerCharacterEntity friend, Toggle row)
    {
        if (!friend.Exists() || row.GameObject.GetAllInChildren<TextWrapper>() is not [_, var shown, ..])
            return;
        shown.text = friend.IsDead() && GameInstance.PlayingCharacterEntity is { } player
            ? Warn($"{LocalizeManager.Instance.GetText("TEXT_LIES_DEAD")} · {DistanceText.TellMetres(DistanceText.MetresBetween(player.EntityTransform.Position, friend.EntityTransform.Position))}")
            : TextFormat.Format(formatKeyLevel.ToFormat(), friend.Level);
    }

    private static string Warn(string words) => $"<color=#ffa294>{words}</color>";

    private static bool IsOfParty(BasePlayerCharacterEntity friend, BasePlayerCharacterEntity player) =>
        friend.Exists() && friend != player && player.PartyId > 0 && friend.PartyId == player.PartyId;

    private Toggle? AddPlace(
        Transform? container, string entryTitle, string entryDescription, Vector3 position, GameObject? body, MonsterCharacter? monster = null, string levels = "")
    {
        var toggle = Add(container, entryTitle, entryDescription, levels, LifePicture.Find(body), () => (targetPosition, goal, targetFriend) = (position, monster is null ? null : new NextOfKind(monster, position), null));
        if (toggle is not null)
            uis.Add(toggle.GameObject);
        return toggle;
    }

    private Toggle? Add(Transform? container, string entryTitle, string entryDescription, string levels, Sprite? picture, Action choose, GameObject? template = null)
    {
        container?.GameObject.SetActive(true); // it rests while there is nobody to list, and nothing is found in it then
        if ((template ?? uiMapEntityPrefab)?.Copy(container?.GameObject, active: true) is not { } entry)
            return null;
        if (entry.GetAllInChildren<TextWrapper>() is [var name, var level, ..])
            (name.text, level.text) = (entryTitle, levels);
        ShowFace(entry, picture);
        if (entry.GetInChildren<Toggle>() is not { } toggle)
            return null;
        toggle.Group = toggleGroup;
        entry.Get<UIClick>()?.onLeftClick.Add(() => isChosen = isChosenAnew = true); // also if it was on already
        toggle.onValueChanged.Add(isOn =>
        {
            if (!isOn)
                return;
            (lastChosen, lastTitle, LeadsToPin, isChosen, isChosenAnew) = (toggle, entryTitle, false, true, true);
            choose();
            OnValueChanged(entryTitle, targetFriend.Exists() && targetFriend.IsDead()
                ? Warn(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_SET_OUT_TO_REVIVE"), Markup.Neutralize(entryTitle)))
                : entryDescription);
        });
        return toggle;
    }

    private static void ShowFace(GameObject entry, Sprite? picture) => entry.Transform.Find("Picture/Who")?.GameObject.Get<Image>()?.Sprite = picture;

    private static void Clear(Transform? container)
    {
        foreach (var child in container?.Children.ToArray() ?? [])
            child.GameObject.Destroy();
    }
}
