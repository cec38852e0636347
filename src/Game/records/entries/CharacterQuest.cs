/*
 * Holds a character's progress in one quest, carries it over the network and finds the quest's
 * definition in the game data. The definition is looked up by dataId when first asked for and kept
 * until dataId changes. Serialize and Deserialize must keep the same fields in the same order,
 * since nothing on the wire names them. Other code may set the public collections to null; the
 * properties over them put an empty one in place.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A quest that a character took, and how far it has come.</summary>
public partial class CharacterQuest : INetRecord
{
    // The counts on the wire are bytes.
    private const int MostEntries = byte.MaxValue;

    /// <summary>
    /// The dataId that the last lookup was made for. It starts at 0, so a record whose dataId is 0
    /// makes no lookup and has no quest.
    /// </summary>
    private int _dirtyDataId;
    private Quest? _cacheQuest;

    /// <summary>
    /// One shared instance that can be changed like any other, so a write to it shows wherever it
    /// is used; take a Clone or a new record to fill in.
    /// </summary>
    public static readonly CharacterQuest Empty = new();

    public int dataId;

    /// <summary>Which of the quest's sets of tasks was drawn.</summary>
    public byte randomTasksIndex;

    public bool isComplete;

    /// <summary>Unix seconds.</summary>
    public long completeTime;

    public bool isTracking;

    /// <summary>Counts by what was killed, harvested or crafted; 0 stands for anything.</summary>
    public Dictionary<int, int> objectiveCompleted = [];

    /// <summary>Indexes of the talks that are done.</summary>
    public List<int> completedTasks = [];

    /// <summary>
    /// The getter stores the new dictionary in the field, so what a caller adds to it stays in the
    /// record.
    /// </summary>
    public Dictionary<int, int> ObjectiveCompleted { get => objectiveCompleted ??= []; set => objectiveCompleted = value; }

    public List<int> CompletedTasks { get => completedTasks ??= []; set => completedTasks = value; }

    /// <summary>
    /// Math.Max keeps the upper bound at 1 or more, so a quest without sets of tasks asks for a
    /// number from 0 to 1, not from an empty range.
    /// </summary>
    public static CharacterQuest Create(Quest quest) =>
        Create(quest.DataId, (byte)GenericUtils.RandomInt(0, Math.Max(quest.randomTasks.Length, 1)));

    public static CharacterQuest Create(int dataId, byte randomTasksIndex) => new() { dataId = dataId, randomTasksIndex = randomTasksIndex };

    /// <summary>
    /// Both collections are copied, so progress in the clone leaves this record as it is. The
    /// cached quest isn't taken over; the clone looks it up itself.
    /// </summary>
    public CharacterQuest Clone() => new()
    {
        dataId = dataId,
        randomTasksIndex = randomTasksIndex,
        isComplete = isComplete,
        completeTime = completeTime,
        isTracking = isTracking,
        objectiveCompleted = new Dictionary<int, int>(ObjectiveCompleted),
        completedTasks = [.. CompletedTasks],
    };

    public Quest? GetQuest()
    {
        MakeCache();
        return _cacheQuest;
    }

    public bool IsRecaching() => _dirtyDataId != dataId;

    public void MakeAsCached() => _dirtyDataId = dataId;

    public void ClearCachedData() => _cacheQuest = null;

    public void MakeCache()
    {
        if (!IsRecaching())
            return;
        // Noted before the lookup, so an unknown dataId, which gives null, isn't searched for
        // again at each call.
        MakeAsCached();
        _cacheQuest = GameInstance.Quests.GetValueOrDefault(dataId);
    }

    public void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(dataId);
        writer.WriteByte(randomTasksIndex);
        writer.WriteBool(isComplete);
        writer.WritePackedLong(completeTime);
        writer.WriteBool(isTracking);
        // With 300 entries this writes 255 and the loop sends 255 pairs. A bare cast would write
        // 44, and the reader would take the remaining pairs for the fields that follow.
        writer.WriteByte((byte)Math.Min(ObjectiveCompleted.Count, MostEntries));
        foreach (var (objective, count) in ObjectiveCompleted.Take(MostEntries))
        {
            writer.WritePackedInt(objective);
            writer.WritePackedInt(count);
        }
        writer.WriteByte((byte)Math.Min(CompletedTasks.Count, MostEntries));
        foreach (var task in CompletedTasks.Take(MostEntries))
            writer.WritePackedInt(task);
    }

    public void Deserialize(NetReader reader)
    {
        dataId = reader.ReadPackedInt();
        randomTasksIndex = reader.ReadByte();
        isComplete = reader.ReadBool();
        completeTime = reader.ReadPackedLong();
        isTracking = reader.ReadBool();
        // Emptied first, because a record may be read into more than once and TryAdd would take
        // old entries for repeated ones.
        ObjectiveCompleted.Clear();
        for (var count = reader.ReadByte(); count > 0 && !reader.IsBroken; count--)
        {
            // No writer sends an objective twice.
            if (!ObjectiveCompleted.TryAdd(reader.ReadPackedInt(), reader.ReadPackedInt()))
                reader.Break();
        }
        CompletedTasks.Clear();
        for (var count = reader.ReadByte(); count > 0 && !reader.IsBroken; count--)
            CompletedTasks.Add(reader.ReadPackedInt());
    }
}
