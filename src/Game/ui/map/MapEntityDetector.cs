using Brevant;
using Engine.Pictures;
using Engine.Space;
using Engine.Widgets;

namespace Torvane;

/// <summary>Lists who is found where on the map, and sends the player there.</summary>
public partial class MapEntityDetector : Component
{
    private const float HighestGround = 200;

    // The list says where a kind lives, but who roams here may be nearer.
    private const float Reach = 100;

    private const float Ledge = 0.8f;

    private const float LongestWayAside = 30;

    private static readonly Route way = new();

    private static PlayerCharacterController? controller;

    public ToggleGroup? toggleGroup;

    /// <summary>For those of the player's party who are on this map.</summary>
    public Transform? uiContainerParty;

    public Transform? uiContainerMobs;
    public Transform? uiContainerNpcs;
    public GameObject? uiMapEntityPrefab;
    public ScrollView? scrollRect;
    public TextWrapper? title;
    public TextWrapper? desc;
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);

    /// <summary>Shown only where there is somebody to go to, and a character that finds its way.</summary>
    public GameObject? travelButton;

    private readonly Dictionary<MonsterCharacterData, Toggle> listMonsterToggle = [];
    private readonly Dictionary<Npc, Toggle> listNPCToggle = [];
    private readonly List<GameObject> uis = [];
    private readonly Dictionary<BasePlayerCharacterEntity, Toggle> friends = [];

    private BaseMapInfo? currentMapInfo;
    private string? language;
    private Vector3 targetPosition;
    private MonsterCharacter? targetMonster;
    private BasePlayerCharacterEntity? targetFriend;
    private Toggle? lastChosen;

    // One entry is on from the beginning, so that the button leads somewhere. That isn't the player's choice yet.
    private bool isChosen;

    public Dictionary<MonsterCharacterData, Toggle> ListMonsterToggle => listMonsterToggle;

    public Dictionary<Npc, Toggle> ListNPCToggle => listNPCToggle;

    public Vector3 TargetPositon => targetPosition;

    /// <summary>Where whoever the player has chosen here lives or stands.</summary>
    internal Vector3? Chosen => !isChosen || LeadsToPin ? null : targetFriend.Exists() ? targetFriend.EntityTransform.Position : targetPosition;

    /// <summary>The player has pointed at the map since he last chose somebody here.</summary>
    public bool LeadsToPin { get; private set; }

    /// <summary>For a button. He stops somewhere near, so that not all stand on one spot, and goes along with a friend.</summary>
    public void OnClickTravel()
    {
        if (!controller.Exists() || uis.Count == 0)
            return;
        if (targetFriend.Exists())
        {
            controller.GoAfter(targetFriend);
            return;
        }
        if (LeadsToPin)
        {
            controller.MoveTo(targetPosition + StepAside() / 2, drawPath: true);
            return;
        }
        // The list says where somebody is on the map, but not always how high.
        if (targetMonster is not { } monster)
        {
            GoNear(targetPosition);
            return;
        }
        var found = FindNext(monster);
        GoNear(found.Exists() ? FindPlaceBefore(found) : targetPosition, thing => thing is BaseMonsterCharacterEntity beast && beast.CharacterDatabase == monster);
    }

    /// <param name="isWanted">For whom he goes there; without it he only wants to be there, or to talk to who stands there.</param>
    internal static void GoNear(Vector3 target, Predicate<BaseGameEntity>? isWanted = null)
    {
        var (place, foot) = (FindGround(target + StepAside()), FindGround(target));
        // Beside a pier there is only water.
        (BasePlayerCharacterController.Singleton as PlayerCharacterController)?.MoveTo(foot.Y - place.Y > Ledge ? foot : place, drawPath: true);
        if (BasePlayerCharacterController.Singleton is not BrevantCharacterController walker)
            return;
        if (isWanted is not null)
            walker.StopBefore(isWanted);
        else
            StopBeforeSomebody(walker, target);
    }

    /// <summary>To what a sign stands above.</summary>
    internal static void GoTo(Transform thing)
    {
        if (thing.GameObject.Get<BaseMonsterCharacterEntity>() is { } beast)
        {
            GoNear(FindPlaceBefore(beast), other => other == beast);
            return;
        }
        // Signs float above their places, and some places lie in water.
        Navigation.NearestPoint(thing.Position, LongestWayAside, out var place);
        (BasePlayerCharacterController.Singleton as PlayerCharacterController)?.MoveTo(place, drawPath: true);
        if (BasePlayerCharacterController.Singleton is not BrevantCharacterController walker)
            return;
        if (thing.GameObject.Get<BaseGameEntity>() is { } found and (ItemDropEntity or HarvestableEntity))
            walker.StopBefore(other => other == found);
        else
            StopBeforeSomebody(walker, thing.Position);
    }

    private static void StopBeforeSomebody(BrevantCharacterController walker, Vector3 place)
    {
        var people = GameInstance.MapNpcs.GetValueOrDefault(BaseGameNetworkManager.CurrentMapInfo?.Id ?? "") ?? [];
        if (people.Exists(person => MapPlane.Along(person.position - place).Length() < Ledge))
            walker.StopBefore(place);
    }

    private static Vector3 StepAside() => MapPlane.Across(Random.Shared.NextSingle() * 3 - 1, Random.Shared.NextSingle() * 3 - 1);

    /// <summary>Until somebody is chosen again.</summary>
    public void LeadToPin(Vector3 place)
    {
        toggleGroup?.SwitchAllOff();
        (targetPosition, targetMonster, targetFriend, LeadsToPin) = (place, null, null, true);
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
    }

    private void BeginWithFirst()
    {
        uis.FirstOrDefault()?.GetInChildren<Toggle>()?.IsOn = true;
        isChosen = false;
    }

    public void OnValueChanged(string entryTitle, string entryDescription)
    {
        title?.text = entryTitle;
        desc?.text = entryDescription;
        scrollRect?.Position = Vector2.One;
    }

    protected override void OnCreated()
    {
        if (!controller.Exists())
            controller = BasePlayerCharacterController.Singleton as PlayerCharacterController;
    }

    protected override void OnEnabled()
    {
        if (BaseGameNetworkManager.CurrentMapInfo is not { } map)
            return;
        ListParty();
        if (map == currentMapInfo && language == LanguageManager.CurrentLanguageKey)
            return; // the list is where it was left
        if (map != currentMapInfo)
            uiContainerMobs?.GameObject.GetInParent<ScrollView>()?.Position = Vector2.One;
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
        travelButton?.SetActive(uis.Count > 0 && controller.Exists());
        BeginWithFirst();
    }

    internal static Vector3 FindGround(Vector3 place) =>
        PhysicUtils.FindGroundedPosition(place, 16, HighestGround * 2, GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask());

    // In a crowd a wide search leaves some out. A way that is longer than the search was wide may not be the shortest.
    private static BaseCharacterEntity? FindNext(MonsterCharacter monster)
    {
        if (controller is not AutomaticCharacterController searcher)
            return null;
        for (var reach = Reach / 8; ; reach *= 2)
        {
            var found = searcher.FindNearestAliveMonster<BaseCharacterEntity>(reach, monster.DataId);
            if (reach >= Reach
                || found.Exists()
                    && Navigation.FindRoute(searcher.EntityTransform.Position, found.EntityTransform.Position, way)
                    && way.Length <= reach)
                return found;
        }
    }

    // Whoever is sent to beasts that attack wants to see them first. Straight before them may be a pond or a rock.
    internal static Vector3 FindPlaceBefore(BaseCharacterEntity found)
    {
        var (own, place) = (GameInstance.PlayingCharacterEntity!.EntityTransform.Position, found.EntityTransform.Position);
        if (found is not BaseMonsterCharacterEntity { Characteristic: MonsterCharacteristic.Aggressive } beast)
            return place;
        var respectful = beast.CharacterDatabase.VisualRange + BrevantCharacterController.RespectfulDistance;
        // Who is that near already wants to go up to them.
        if (Vector3.Distance(own, place) < respectful || !Navigation.FindRoute(own, place, way))
            return place;
        var at = way.Corners[^1];
        for (var i = way.Corners.Count - 2; i >= 0; i--)
        {
            for (; Vector3.Distance(at, way.Corners[i]) > 1; at += (way.Corners[i] - at).Normalized())
            {
                if (Vector3.Distance(at, place) >= respectful)
                    return at;
            }
        }
        return at;
    }

    private static GameObject? FindBody(MonsterCharacter monster) =>
        GameInstance.MonsterCharacterEntities.Values.FirstOrDefault(entity => entity.CharacterDatabase == monster)?.GameObject;

    private string ReadLevels(MonsterCharacter monster, MonsterSpawnArea[] areas)
    {
        var homes = Array.FindAll(areas, area => area.Kinds.Any(kind => kind.CharacterDatabase == monster));
        if (homes.Length == 0)
            return "";
        var (least, most) = (homes.Min(area => area.minLevel), homes.Max(area => area.maxLevel));
        return TextFormat.Format(formatKeyLevel.ToFormat(), least == most ? $"{least}" : $"{least}–{most}");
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
            var level = TextFormat.Format(formatKeyLevel.ToFormat(), friend.Level);
            if (friends.TryGetValue(friend, out var listed))
            {
                if (listed.GameObject.GetAllInChildren<TextWrapper>() is [_, var shown, ..])
                    shown.text = level; // it may have risen since the map was open last
                continue;
            }
            if (Add(uiContainerParty, friend.CharacterName, friend.GetDatabase()?.Title ?? "", level, PlayerFaces.Find(friend.Id), () => Choose(friend)) is { } toggle)
                friends.Add(friend, toggle);
        }
        uiContainerParty?.GameObject.SetActive(friends.Count > 0);

        void Choose(BasePlayerCharacterEntity friend) => (targetPosition, targetMonster, targetFriend) = (friend.EntityTransform.Position, null, friend);
    }

    private static bool IsOfParty(BasePlayerCharacterEntity friend, BasePlayerCharacterEntity player) =>
        friend.Exists() && friend != player && player.PartyId > 0 && friend.PartyId == player.PartyId;

    private Toggle? AddPlace(
        Transform? container, string entryTitle, string entryDescription, Vector3 position, GameObject? body, MonsterCharacter? monster = null, string levels = "")
    {
        var toggle = Add(container, entryTitle, entryDescription, levels, LifePicture.Find(body), () => (targetPosition, targetMonster, targetFriend) = (position, monster, null));
        if (toggle is not null)
            uis.Add(toggle.GameObject);
        return toggle;
    }

    private Toggle? Add(Transform? container, string entryTitle, string entryDescription, string levels, Sprite? picture, Action choose)
    {
        if (uiMapEntityPrefab?.Copy(container?.GameObject, active: true) is not { } entry)
            return null;
        if (entry.GetAllInChildren<TextWrapper>() is [var name, var level, ..])
            (name.text, level.text) = (entryTitle, levels);
        entry.Transform.Find("Picture/Who")?.GameObject.Get<Image>()?.Sprite = picture;
        if (entry.GetInChildren<Toggle>() is not { } toggle)
            return null;
        toggle.Group = toggleGroup;
        entry.Get<UIClick>()?.onLeftClick.Add(() => isChosen = true); // also if it was on already
        toggle.onValueChanged.Add(isOn =>
        {
            if (!isOn)
                return;
            (lastChosen, LeadsToPin, isChosen) = (toggle, false, true);
            choose();
            OnValueChanged(entryTitle, entryDescription);
        });
        return toggle;
    }

    private static void Clear(Transform? container)
    {
        foreach (var child in container?.Children.ToArray() ?? [])
            child.GameObject.Destroy();
    }
}
