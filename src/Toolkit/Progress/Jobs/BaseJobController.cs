namespace Toolkit;

/// <summary>The jobs of a character, of which one is the current.</summary>
public abstract class BaseJobController<T1, T2> where T1 : BaseJobMasterData where T2 : BaseJobData
{
    protected Dictionary<uint, T2> dataDict = [];
    protected Dictionary<uint, T1> masterDict = [];

    public uint CurrentId { get; private set; }

    public string CurrentJobId { get; private set; } = "";

    public T2 CurrentJobData { get; private set; } = null!;

    public T1 CurrentMasterData { get; private set; } = null!;

    /// <summary>Out of reach at the end of the table, and where the table asks for nothing.</summary>
    public long RequireXp =>
        CurrentMasterData.expTable.ElementAtOrDefault(CurrentJobData.level) is var needed and > 0 ? needed : long.MaxValue;

    /// <summary>The job isn't current before <see cref="ChangeJob"/>.</summary>
    public virtual void Init(uint id, T2 data, Dictionary<uint, T1> masterDict)
    {
        dataDict = [];
        this.masterDict = masterDict;
        AddJob(id, data);
    }

    public void AddJob(uint id, T2 data) => dataDict.Add(id, data);

    public void RemoveJob(uint id) => dataDict.Remove(id);

    public bool ChangeJob(uint id)
    {
        if (!dataDict.TryGetValue(id, out var data))
            return false;
        if (masterDict.TryGetValue(id, out var master))
            CurrentMasterData = master;
        (CurrentJobData, CurrentId, CurrentJobId) = (data, id, data.jobId);
        OnChangedJob();
        return true;
    }

    /// <summary>Levels are gained, never lost.</summary>
    public void AddXp(long amount)
    {
        CurrentJobData.xp = Math.Max(0, CurrentJobData.xp + amount);
        while (CurrentJobData.xp >= RequireXp)
        {
            CurrentJobData.xp -= RequireXp;
            CurrentJobData.level++;
            OnLevelUp();
        }
    }

    public void SetXp(long amount) => CurrentJobData.xp = amount;

    protected abstract void OnChangedJob();

    protected abstract void OnLevelUp();
}
