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

    private const float RespectfulDistance = 3; // from where it would notice him

    private static readonly Route way = new();

    private static PlayerCharacterController? controller;

    public ToggleGroup? toggleGroup;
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

    private BaseMapInfo? currentMapInfo;
    private string? language;
    private Vector3 targetPosition;
    private MonsterCharacter? targetMonster;

    public Dictionary<MonsterCharacterData, Toggle> ListMonsterToggle => listMonsterToggle;

    public Dictionary<Npc, Toggle> ListNPCToggle => listNPCToggle;

    public Vector3 TargetPositon => targetPosition;

    /// <summary>For a button. He stops somewhere near, so that not all stand on one spot.</summary>
    public void OnClickTravel()
    {
        if (!controller.Exists() || uis.Count == 0)
            return;
        var aside = MapPlane.Across(Random.Shared.NextSingle() * 3 - 1, Random.Shared.NextSingle() * 3 - 1);
        // The list says where somebody is on the map, but not always how high.
        var found = targetMonster is { } monster ? FindNext(monster) : null;
        var target = found.Exists() ? FindPlaceBefore(found) : targetPosition;
        var (place, foot) = (FindGround(target + aside), FindGround(target));
        // Beside a pier there is only water.
        controller.MoveTo(foot.Y - place.Y > Ledge ? foot : place, drawPath: true);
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
        if (map == currentMapInfo && language == LanguageManager.CurrentLanguageKey)
        {
            // The list is where it was left, and the button leads to whoever is chosen in it.
            if (toggleGroup?.FindOn() is { } chosen)
                chosen.GetInParent<ScrollView>()?.Show((RectTransform)chosen.Transform);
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
                && Add(uiContainerMobs, monster.Title, monster.Description, placement.position, monster, ReadLevels(monster, areas)) is { } toggle)
                listMonsterToggle.TryAdd(placement, toggle);
        }
        Clear(uiContainerNpcs);
        listNPCToggle.Clear();
        foreach (var npc in GameInstance.MapNpcs.GetValueOrDefault(map.Id) ?? [])
        {
            if (Add(uiContainerNpcs, npc.Title, GameInstance.Singleton.MessageManager.ReplaceKeysToMessages(npc.Description), npc.position) is { } toggle)
                listNPCToggle.TryAdd(npc, toggle);
        }
        travelButton?.SetActive(uis.Count > 0 && controller.Exists());
        if (uis is [var first, ..])
            first.GetInChildren<Toggle>()?.IsOn = true;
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
    private static Vector3 FindPlaceBefore(BaseCharacterEntity found)
    {
        var place = found.EntityTransform.Position;
        if (found is not BaseMonsterCharacterEntity { Characteristic: MonsterCharacteristic.Aggressive } beast)
            return place;
        if (!Navigation.FindRoute(controller!.EntityTransform.Position, place, way))
            return place;
        var at = way.Corners[^1];
        for (var i = way.Corners.Count - 2; i >= 0; i--)
        {
            for (; Vector3.Distance(at, way.Corners[i]) > 1; at += (way.Corners[i] - at).Normalized())
            {
                if (Vector3.Distance(at, place) >= beast.CharacterDatabase.VisualRange + RespectfulDistance)
                    return at;
            }
        }
        return at;
    }

    private string ReadLevels(MonsterCharacter monster, MonsterSpawnArea[] areas)
    {
        var homes = Array.FindAll(areas, area => area.entityTemplate?.CharacterDatabase == monster);
        if (homes.Length == 0)
            return "";
        var (least, most) = (homes.Min(area => area.minLevel), homes.Max(area => area.maxLevel));
        return TextFormat.Format(formatKeyLevel.ToFormat(), least == most ? $"{least}" : $"{least}–{most}");
    }

    private Toggle? Add(
        Transform? container, string entryTitle, string entryDescription, Vector3 position, MonsterCharacter? monster = null, string levels = "")
    {
        if (uiMapEntityPrefab?.Copy(container?.GameObject, active: true) is not { } entry)
            return null;
        uis.Add(entry);
        if (entry.GetAllInChildren<TextWrapper>() is [var name, var level, ..])
            (name.text, level.text) = (entryTitle, levels);
        if (entry.GetInChildren<Toggle>() is not { } toggle)
            return null;
        toggle.Group = toggleGroup;
        toggle.onValueChanged.Add(isOn =>
        {
            if (!isOn)
                return;
            (targetPosition, targetMonster) = (position, monster);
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
