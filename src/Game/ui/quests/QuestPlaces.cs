using Torvane;

namespace Brevant;

/// <summary>Where on this map a quest goes on: what it asks for lives there, or who waits for it.</summary>
internal sealed class QuestPlaces
{
    private const int HandIn = -1;

    /// <summary>From here on it's a matter of looking, and what lies about looks like much else.</summary>
    private const float InSight = 30;

    private const float KnownToGuests = 50;

    // A level more than one's own is a fight, two are a mistake.
    private const int MostAbove = 1;

    private readonly List<(Vector3 At, int Level)> places = [];
    private Predicate<BaseGameEntity>? isWanted;
    private (int Quest, byte Tasks, int Task, BaseMapInfo? Map) known;

    /// <summary>The nearest thing or beast that is wanted, once it is in sight.</summary>
    public Transform? Thing { get; private set; }

    public Vector3? FindNearest(CharacterQuest entry, BasePlayerCharacterEntity player)
    {
        Thing = null;
        if (BaseGameNetworkManager.CurrentMapInfo is not { } map || entry.GetQuest() is not { } quest)
            return null;
        var task = FindTask(entry, quest, player);
        if (known != (entry.dataId, entry.randomTasksIndex, task, map))
        {
            known = (entry.dataId, entry.randomTasksIndex, task, map);
            places.Clear();
            isWanted = null;
            if (task == HandIn)
                AddPeople(map, person => Knows(person.graph, quest) || Knows(person.entityPrefab?.Graph, quest));
            else
                AddPlaces(quest.GetTasks(entry.randomTasksIndex)[task], map);
        }
        var from = player.EntityTransform.Position;
        Thing = FindWanted(from, InSight);
        if (Thing is not null)
            return Thing.Position;
        Vector3? nearest = null;
        var least = (Above: int.MaxValue, Distance: float.MaxValue);
        foreach (var (place, level) in places)
        {
            var distance = MapPlane.Along(place - from).LengthSquared();
            var effort = (Above: Math.Max(MostAbove, level - player.Level), Distance: distance);
            if (effort.CompareTo(least) < 0 && !IsDeserted(place, distance))
                (least, nearest) = (effort, place);
        }
        return nearest ?? FindWanted(from, float.PositiveInfinity)?.Position;
    }

    private bool IsDeserted(Vector3 place, float distanceSquared) =>
        isWanted is not null
        && (BaseGameNetworkManager.Singleton is { IsServer: true } || distanceSquared < KnownToGuests * KnownToGuests)
        && FindWanted(place, InSight) is null;

    // Looking through the whole scene for each quest would be felt.
    private Transform? FindWanted(Vector3 from, float within)
    {
        if (isWanted is null || BaseGameNetworkManager.Singleton is not { } manager)
            return null;
        var (nearest, least) = ((Transform?)null, within * within);
        foreach (var identity in manager.Assets.SpawnedObjects)
        {
            var distance = MapPlane.Along(identity.Transform.Position - from).LengthSquared();
            if (distance < least && identity.Get<BaseGameEntity>() is { } thing && isWanted(thing))
                (nearest, least) = (thing.EntityTransform, distance);
        }
        return nearest;
    }

    private static int FindTask(CharacterQuest entry, Quest quest, BasePlayerCharacterEntity player)
    {
        var tasks = quest.GetTasks(entry.randomTasksIndex);
        for (var i = 0; i < tasks.Length; i++)
        {
            entry.GetProgress(player, i, out var isDone);
            if (!isDone)
                return i;
        }
        return Array.FindIndex(tasks, task => task.EndsWithTalk);
    }

    private void AddPlaces(in QuestTask task, BaseMapInfo map)
    {
        switch (task.taskType)
        {
            case QuestTaskType.TalkToNpc when task.npcEntity is { } wanted:
                AddPeople(map, person => person.entityPrefab is { } somebody && somebody.EntityId == wanted.EntityId);
                break;
            case QuestTaskType.KillMonster when task.monsterCharacterAmount.monster is { } monster:
                AddAreas<BaseMonsterCharacterEntity>(kind => kind.CharacterDatabase == monster);
                isWanted = thing => thing is BaseMonsterCharacterEntity beast && beast.CharacterDatabase == monster && !beast.IsDead();
                break;
            case QuestTaskType.Harvest:
                var harvestable = task.Harvestable;
                AddAreas<HarvestableEntity>(kind => Counts(kind.Harvestable));
                AddAreas<ItemDropEntity>(kind => Counts(kind.Plant));
                isWanted = thing => thing is HarvestableEntity plant && !plant.IsDead() && Counts(plant.Harvestable)
                    || thing is ItemDropEntity drop && Counts(drop.Plant);
                break;

                bool Counts(Harvestable? found) => found.Exists() && (!harvestable.Exists() || found == harvestable);
            case QuestTaskType.CollectItem when task.itemAmount.item is { } item:
                AddAreas<BaseMonsterCharacterEntity>(kind => MayGive(kind, item));
                AddAreas<HarvestableEntity>(kind => MayGive(kind, item));
                AddAreas<ItemDropEntity>(kind => MayGive(kind, item));
                isWanted = thing => thing is not DamageableEntity { CurrentHp: < 1 } && MayGive(thing, item);
                break;
        }
    }

    private static bool MayGive(BaseGameEntity thing, BaseItem item) => thing switch
    {
        ItemDropEntity drop => drop.itemDropManager.MayGive(item),
        BaseMonsterCharacterEntity { CharacterDatabase: MonsterCharacter beast } => beast.ItemDropManager.MayGive(item),
        HarvestableEntity { Harvestable: { } plant } =>
            Array.Exists(plant.harvestEffectivenesses, tool => tool.items?.Any(drop => drop.item == item) == true),
        _ => false,
    };

    private void AddPeople(BaseMapInfo map, Predicate<Npc> isWanted)
    {
        foreach (var person in GameInstance.MapNpcs.GetValueOrDefault(map.Id) ?? [])
        {
            if (isWanted(person))
                places.Add((person.position, 0));
        }
    }

    private void AddAreas<T>(Func<T, bool> isWanted) where T : BaseGameEntity
    {
        foreach (var area in Scenes.FindAll<GameSpawnArea<T>>())
        {
            if (area.Kinds.Any(isWanted))
                places.Add((area.Transform.Position, area.minLevel));
        }
    }

    private static bool Knows(NpcDialogGraph? graph, Quest quest) =>
        graph?.GetDialogs().Exists(dialog => dialog is NpcDialog { type: NpcDialogType.Quest } talk && talk.quest == quest) == true;
}
