using Torvane;

namespace Brevant;

/// <summary>Where on this map a quest goes on: what it asks for lives there, or who waits for it.</summary>
internal sealed class QuestPlaces : IGoal
{
    private const int HandIn = -1;

    /// <summary>From here on it's a matter of looking, and what lies about looks like much else.</summary>
    private const float InSight = 30;

    // They are told of what is within 60 metres, and beasts stray from where they live.
    private const float KnownToGuests = 42;

    // Guests don't see who comes back there.
    private const double TimeToReturn = 300;

    // A level more than one's own is a fight, two are a mistake.
    private const int MostAbove = 1;

    // Three at once are as much work as one that is stronger.
    private const int Pack = 3;

    // Beasts stray that far from where they live.
    private const float AroundHome = 25;

    private const double BetweenLooks = 0.4;

    private static readonly Dictionary<int, QuestPlaces> all = [];

    private readonly List<(Vector3 At, int Level, bool Bites, bool IsMeant, ItemDropSpawnArea? Field)> places = [];
    private readonly Dictionary<Vector3, double> desertedUntil = [];
    private Predicate<BaseGameEntity>? isWanted;
    private Predicate<BaseGameEntity>? isLeftForPlayer;
    private bool isRiddle;

    // The same foes live on the map of whoever asks for it.
    private bool isOtherMaps;
    private bool isPlaceNamed;
    private Vector3? wayToOtherMap;

    // A guest hears of the next map while he still stands on the last, so that alone would leave him the places there.
    private (BasePlayerCharacterEntity? Player, int Quest, byte Tasks, int Task, BaseMapInfo? Map, string Sources, string Tools) known;

    private CharacterQuest? asked;
    private BasePlayerCharacterEntity? asker;
    private double nextLook;
    private Vector3? nearest;
    private Vector3? home;

    /// <summary>One for each quest.</summary>
    public static QuestPlaces Of(CharacterQuest entry)
    {
        if (!all.TryGetValue(entry.dataId, out var goal))
            all.Add(entry.dataId, goal = new());
        goal.asked = entry;
        return goal;
    }

    public Vector3? Place
    {
        get
        {
            var player = GameInstance.PlayingCharacterEntity;
            if (asked is null || !player.Exists())
                return null;
            if (player != asker || Time.UnscaledNow >= nextLook)
            {
                // What has come from the server since is another object.
                if (player.IndexOfQuest(asked.dataId) is >= 0 and var index)
                    asked = player.Quests[index];
                (asker, nextLook, nearest) = (player, Time.UnscaledNow + BetweenLooks, FindNearest(asked, player));
            }
            return nearest;
        }
    }

    /// <summary>The nearest thing or beast that is wanted, once it is in sight.</summary>
    public Transform? Thing { get; private set; }

    /// <summary>What its next work is on, if that isn't with people.</summary>
    public Predicate<BaseGameEntity>? IsWanted { get; private set; }

    public int Work => known.Task;

    /// <summary>What it asks for lies there only at some hours of the day, and this is none of them: from when on it does.</summary>
    public float? AwaitedHour
    {
        get
        {
            if (Place is not null)
                return null;
            var (next, now) = ((float?)null, GameInstance.Singleton.DayNightTimeUpdater.TimeOfDay);
            foreach (var place in places)
            {
                if (place.Field is not { IsTime: false } awaited)
                    return null;
                if (next is null || DayHours.Until(awaited.from, now) < DayHours.Until(next.Value, now))
                    next = awaited.from;
            }
            return next;
        }
    }

    /// <summary>Who asks for it, rather than who only hears of it. If two do, the one who wants to hear how it went; else rather somebody of this map.</summary>
    public static Npc? FindGiver(Quest quest)
    {
        var listener = Array.Find(quest.GetTasks(0), task => task.EndsWithTalk).npcEntity;
        var (giver, best) = ((Npc?)null, 0);
        var here = GameInstance.MapNpcs.GetValueOrDefault(BaseGameNetworkManager.CurrentMapInfo?.Id ?? "") ?? [];
        foreach (var people in GameInstance.MapNpcs.Values.Prepend(here))
        {
            foreach (var person in people)
            {
                var rank = !Knows(person, quest) ? 0
                    : !Offers(person.graph, quest) && !Offers(person.entityPrefab?.Graph, quest) ? 1
                    : listener is null || person.entityPrefab?.EntityId != listener.EntityId ? 2
                    : 3;
                if (rank > best)
                    (giver, best) = (person, rank);
            }
        }
        return giver;
    }

    /// <summary>A lesson leads in its own order: from the branches back to the fire.</summary>
    public Vector3? FindNearest(CharacterQuest entry, BasePlayerCharacterEntity player)
    {
        var place = FindOwn(entry, player);
        if (entry.GetQuest() is not { } quest || NavigatorPopup.FindPlaceOf(quest, player.EntityTransform.Position) is not { } taught)
            return place;
        Thing = null;
        return taught;
    }

    private Vector3? FindOwn(CharacterQuest entry, BasePlayerCharacterEntity player)
    {
        var before = Thing;
        (Thing, IsWanted) = (null, null);
        if (BaseGameNetworkManager.CurrentMapInfo is not { } map || entry.GetQuest() is not { } quest)
            return null;
        var index = FindTask(entry, quest, player);
        var task = index == HandIn ? default : quest.GetTasks(entry.randomTasksIndex)[index];
        var (sources, tools) = (FindSources(task, player), FindTools(task, player));
        var now = (player, entry.dataId, entry.randomTasksIndex, index, map, string.Join('|', sources), string.Join('|', tools));
        if (known != now)
        {
            known = now;
            places.Clear();
            desertedUntil.Clear();
            (isWanted, isLeftForPlayer, home) = (null, null, null);
            isRiddle = task.isRiddle;
            if (index == HandIn)
                AddPeople(map, person => Rewards(person, quest));
            else if (sources.Count > 0)
                AddSources(sources); // what somebody may have on him by chance is no way to get it
            else
                AddPlaces(task, map, tools);
            if (places.Exists(place => place.IsMeant) && isWanted is { } ofAll)
                isWanted = thing => ofAll(thing) && IsAtHome(thing);
            FindOtherMap(quest, index, task, map);
        }
        if (isOtherMaps && (isPlaceNamed || places.TrueForAll(place => place.Level > player.Level + MostAbove)))
            return wayToOtherMap;
        var from = player.EntityTransform.Position;
        // Before he kills another one he takes what the last has left.
        if (Find(isLeftForPlayer, from, InSight) is { } left)
        {
            (Thing, IsWanted) = (left, isLeftForPlayer);
            return left.Position;
        }
        IsWanted = isWanted;
        var place = home = Choose(from, player.Level);
        Thing = FindWanted(from, InSight, player.Level + MostAbove, before);
        return Thing?.Position ?? place ?? (isRiddle ? null : FindWanted(from, float.PositiveInfinity)?.Position);
    }

    // Elsewhere others of their kind live, of whom nobody has spoken.
    private bool IsAtHome(BaseGameEntity thing) =>
        places.Exists(place => place.IsMeant && Distance(place.At, thing.EntityTransform.Position) < AroundHome);

    // Here its foes may be much stronger than those that were meant, or nobody may know of it.
    private void FindOtherMap(Quest quest, int index, in QuestTask task, BaseMapInfo map)
    {
        (isOtherMaps, isPlaceNamed, wayToOtherMap) = (false, task.areas is { Length: > 0 }, null);
        var somebody = index != HandIn && task.taskType == QuestTaskType.TalkToNpc ? task.npcEntity : null;
        if (places.Exists(place => place.IsMeant) || index != HandIn && somebody is null && isWanted is null)
            return;
        var home = FindHome(map, index == HandIn ? person => Rewards(person, quest)
            : somebody is not null ? person => person.entityPrefab?.EntityId == somebody.EntityId
            : person => Knows(person, quest)) ?? FindHunt(map, task) ?? (places.Count == 0 ? FindFirstMap() : null);
        if (home is null || home == map || places.Count > 0 && !isPlaceNamed && !HasFoesOf(home, task))
            return;
        isOtherMaps = true;
        foreach (var portal in Scenes.FindAll<WarpPortalEntity>())
        {
            if (portal.warpToMapInfo == home)
                wayToOtherMap = portal.Transform.Position;
        }
    }

    // Lessons have no giver; what they ask for is where everybody begins.
    private static BaseMapInfo? FindHunt(BaseMapInfo here, in QuestTask task)
    {
        if (HasFoesOf(here, task))
            return here;
        foreach (var map in GameInstance.MapInfos.Values)
        {
            if (HasFoesOf(map, task))
                return map;
        }
        return null;
    }

    private static BaseMapInfo? FindFirstMap() => (GameInstance.PlayingCharacterEntity?.GetDatabase() as PlayerCharacter)?.StartMap;

    private static bool HasFoesOf(BaseMapInfo home, in QuestTask task) =>
        task.taskType == QuestTaskType.KillMonster && task.monsterCharacterAmount.monster is { } monster && Array.Exists(home.MonsterKeys, key => $"{key}_MonsterCharacter" == monster.Id);

    private static BaseMapInfo? FindHome(BaseMapInfo here, Predicate<Npc> isMeant)
    {
        if (LivesOn(here))
            return here;
        foreach (var map in GameInstance.MapInfos.Values)
        {
            if (LivesOn(map))
                return map;
        }
        return null;

        bool LivesOn(BaseMapInfo map) => GameInstance.MapNpcs.GetValueOrDefault(map.Id)?.Exists(isMeant) == true;
    }

    // Before he goes where he can't win he waits where he can.
    private Vector3? Choose(Vector3 from, int ownLevel)
    {
        var isHunt = false;
        Vector3? chosen = null;
        var least = (IsTooHard: true, IsDeserted: true, IsOther: true, Above: int.MaxValue, Distance: float.MaxValue);
        foreach (var (place, level, bites, isMeant, field) in places)
        {
            var (above, distance) = (Math.Max(MostAbove, level - ownLevel), Distance(place, from));
            var effort = (!isMeant && above > MostAbove, field is { IsTime: false } || IsDeserted(place, distance), !isMeant, above, place == home ? distance / 2 : distance);
            if (effort.CompareTo(least) < 0)
                (least, chosen, isHunt) = (effort, place, bites);
        }
        return least.IsDeserted && !isHunt ? null : chosen;
    }

    private static float Distance(Vector3 one, Vector3 other) => MapPlane.Along(one - other).Length();

    // A guest who leaves for the next place keeps in mind what he has seen, or he would turn round after a few steps.
    private bool IsDeserted(Vector3 place, float distance)
    {
        if (isWanted is null)
            return false;
        if (BaseGameNetworkManager.Singleton is not { IsServer: true } && distance >= KnownToGuests)
            return desertedUntil.TryGetValue(place, out var end) && Time.Now < end;
        var isDeserted = FindWanted(place, InSight) is null;
        desertedUntil[place] = isDeserted ? Time.Now + TimeToReturn : 0;
        return isDeserted;
    }

    // Looking through the whole scene for each quest would be felt. Of two that are about as far, now one would be nearer and now the
    // other, so the one that was chosen counts as half as far.
    private Transform? FindWanted(Vector3 from, float within, int strongest = int.MaxValue, Transform? chosen = null) =>
        Find(isWanted, from, within, strongest, chosen);

    private static Transform? Find(
        Predicate<BaseGameEntity>? isMeant, Vector3 from, float within, int strongest = int.MaxValue, Transform? chosen = null)
    {
        if (isMeant is null || BaseGameNetworkManager.Singleton is not { } manager)
            return null;
        var (nearest, least) = ((Transform?)null, within * within);
        foreach (var identity in manager.Assets.SpawnedObjects)
        {
            var distance = MapPlane.Along(identity.Transform.Position - from).LengthSquared() * (identity.Transform == chosen ? 0.25f : 1);
            if (distance < least && identity.Get<BaseGameEntity>() is { } thing && isMeant(thing) && !IsTooStrong(thing, strongest) && !SafeArea.Shelters(thing))
                (nearest, least) = (thing.EntityTransform, distance);
        }
        return nearest;
    }

    /// <summary>Whoever is sent to it would lose.</summary>
    public static bool IsTooStrong(BaseGameEntity thing) =>
        GameInstance.PlayingCharacterEntity is { } player && IsTooStrong(thing, player.Level + MostAbove);

    private static bool IsTooStrong(BaseGameEntity thing, int strongest) => thing is BaseMonsterCharacterEntity beast && beast.Level > strongest;

    private static int FindTask(CharacterQuest entry, Quest quest, BasePlayerCharacterEntity player)
    {
        var tasks = quest.GetTasks(entry.randomTasksIndex);
        for (var i = 0; i < tasks.Length; i++)
        {
            var progress = entry.GetProgress(player, i, out var isDone);
            if (!isDone || tasks[i].taskType == QuestTaskType.CollectItem && SharedGoods.CountLeft(player, entry, tasks[i], progress) < tasks[i].itemAmount.amount)
                return i;
        }
        return Array.FindIndex(tasks, task => task.EndsWithTalk);
    }

    private void AddPlaces(in QuestTask task, BaseMapInfo map, List<string> tools)
    {
        switch (task.taskType)
        {
            case QuestTaskType.TalkToNpc when task.npcEntity is { } wanted:
                AddPeople(map, person => person.entityPrefab is { } somebody && somebody.EntityId == wanted.EntityId);
                break;
            case QuestTaskType.KillMonster when task.monsterCharacterAmount.monster is { } monster:
                AddAreas<BaseMonsterCharacterEntity>(task, kind => kind.CharacterDatabase.CountsAs(monster));
                isWanted = thing => thing is BaseMonsterCharacterEntity beast && beast.CharacterDatabase.CountsAs(monster) && !beast.IsDead();
                break;
            case QuestTaskType.Harvest:
                var harvestable = task.Harvestable;
                AddAreas<HarvestableEntity>(task, kind => Counts(kind.Harvestable));
                AddAreas<ItemDropEntity>(task, kind => Counts(kind.Plant));
                isWanted = thing => thing is HarvestableEntity plant && !plant.IsDead() && Counts(plant.Harvestable)
                    || thing is ItemDropEntity drop && Counts(drop.Plant);
                break;

                bool Counts(Harvestable? found) => found.Exists() && (harvestable.Exists() ? found == harvestable : IsWorkable(found));

                bool IsWorkable(Harvestable found) =>
                    found.harvestEffectivenesses.Length == 0 || Array.Exists(found.harvestEffectivenesses, way => way.weaponType.Exists() && tools.Contains(way.weaponType.Id));
            case QuestTaskType.CollectItem when task.itemAmount.item is { } item:
                AddAreas<BaseMonsterCharacterEntity>(task, kind => QuestTask.MayGive(kind, item));
                AddAreas<HarvestableEntity>(task, kind => QuestTask.MayGive(kind, item));
                AddAreas<ItemDropEntity>(task, kind => QuestTask.MayGive(kind, item));
                isWanted = thing => thing is not DamageableEntity { CurrentHp: < 1 } && QuestTask.MayGive(thing, item);
                isLeftForPlayer = thing => thing is ItemDropEntity drop && drop.IsLeftFor(GameInstance.PlayingCharacterEntity, item);
                break;
        }
    }

    // Where anything will do, nobody is sent to a tree without an axe.
    private static List<string> FindTools(in QuestTask task, BasePlayerCharacterEntity player) =>
        task.taskType != QuestTaskType.Harvest || task.Harvestable.Exists()
            ? []
            : [.. Tools.FindCarried(player).Select(weapon => weapon.WeaponType).OfType<WeaponType>().Select(kind => kind.Id).Distinct()];

    /// <summary>What is to be made at a fire for it, and how often.</summary>
    public static (BaseItem Made, int Times)? FindWork(in QuestTask task, BasePlayerCharacterEntity player)
    {
        var (wanted, times) = task.taskType switch
        {
            QuestTaskType.CollectItem when task.itemAmount.item is { } item => (item, task.itemAmount.amount - player.CountNonEquipItems(item.DataId)),
            QuestTaskType.Crafting => (task.CraftItem, 1),
            _ => (null, 0),
        };
        return wanted is { } made && Materials.IsMadeAtFire(made) ? (made, times) : null;
    }

    // By the names that pins look for: what a thing that is made at a fire takes next, then the fire.
    private List<string> FindSources(in QuestTask task, BasePlayerCharacterEntity player) =>
        FindWork(task, player) is not var (made, times) ? []
        : Materials.FindMissingKinds(made, player, times) switch
        {
            [] => [Materials.Campfire],
            [var only] => only,
            var kinds => kinds.MinBy(names => FindDistance(names, player.EntityTransform.Position))!,
        };

    // One kind after the other, and first what is near, or he would come back for the last herb. Whoever is on his way to one isn't turned round.
    private float FindDistance(List<string> names, Vector3 from)
    {
        var distance = Scenes.FindAll<NavigatorTracking>().Where(sign => names.Contains(sign.gameObjectName)).Select(sign => Distance(sign.Transform.Position, from))
            .Concat(FindFar<ItemDropEntity>()).Concat(FindFar<BaseMonsterCharacterEntity>())
            .DefaultIfEmpty(float.MaxValue).Min();
        return string.Join('|', names) == known.Sources ? distance / 2 : distance;

        // Near ones are seen, if anything is left there.
        IEnumerable<float> FindFar<T>() where T : BaseGameEntity => Scenes.FindAll<GameSpawnArea<T>>()
            .Where(area => area.Kinds.Any(kind => IsNamed(kind, names)))
            .Select(area => Distance(area.Transform.Position, from))
            .Where(away => away >= KnownToGuests);
    }

    private static bool IsNamed(BaseGameEntity thing, List<string> names) =>
        thing.GameObject.GetInChildren<NavigatorTracking>(includeInactive: true) is { } sign && names.Contains(sign.gameObjectName);

    private void AddSources(List<string> names)
    {
        AddAreas<ItemDropEntity>(default, IsSource);
        AddAreas<BaseMonsterCharacterEntity>(default, IsSource);
        foreach (var sign in Scenes.FindAll<NavigatorTracking>())
        {
            if (names.Contains(sign.gameObjectName))
                places.Add((sign.Transform.Position, 0, false, false, null));
        }
        isWanted = thing => thing is not DamageableEntity { CurrentHp: < 1 } && IsSource(thing);

        bool IsSource(BaseGameEntity thing) => IsNamed(thing, names);
    }

    private void AddPeople(BaseMapInfo map, Predicate<Npc> isWanted)
    {
        foreach (var person in GameInstance.MapNpcs.GetValueOrDefault(map.Id) ?? [])
        {
            if (isWanted(person))
                places.Add((person.position, 0, false, false, null));
        }
    }

    private void AddAreas<T>(in QuestTask task, Func<T, bool> isWanted) where T : BaseGameEntity
    {
        foreach (var area in Scenes.FindAll<GameSpawnArea<T>>())
        {
            if (task.isRiddle || !area.Kinds.Any(isWanted))
                continue;
            var bites = area.Kinds.Any(kind => kind is BaseMonsterCharacterEntity { Characteristic: MonsterCharacteristic.Aggressive });
            var level = !bites ? area.minLevel : (area.minLevel + area.maxLevel + 1) / 2 + (area.FullAmount < Pack ? 0 : 1);
            places.Add((area.Transform.Position, level, bites, task.areas?.Contains(area.GameObject.Name) == true, area as ItemDropSpawnArea));
        }
    }

    // Whoever only asks for it on somebody else's behalf can't be told that it's done.
    private static bool Rewards(in Npc person, Quest quest) => Rewards(person.graph, quest) || Rewards(person.entityPrefab?.Graph, quest);

    private static bool Rewards(NpcDialogGraph? graph, Quest quest) => Knows(graph, quest)
        && (!Offers(graph, quest) || graph!.GetDialogs().Exists(dialog => dialog is NpcDialog talk
            && Array.Exists(talk.menus, answer => answer.dialog is NpcDialog { type: NpcDialogType.Quest } work && work.quest == quest && !answer.Offers(quest))));

    private static bool Knows(in Npc person, Quest quest) => Knows(person.graph, quest) || Knows(person.entityPrefab?.Graph, quest);

    private static bool Offers(NpcDialogGraph? graph, Quest quest) =>
        graph?.GetDialogs().Exists(dialog => dialog is NpcDialog talk && Array.Exists(talk.menus, answer => answer.Offers(quest))) == true;

    private static bool Knows(NpcDialogGraph? graph, Quest quest) =>
        graph?.GetDialogs().Exists(dialog => dialog is NpcDialog { type: NpcDialogType.Quest } talk && talk.quest == quest) == true;
}
