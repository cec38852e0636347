namespace Toolkit;

/// <summary>How far a character is in a job.</summary>
[Serializable]
public abstract class BaseJobData
{
    public int level;
    public long xp;
    public bool active;
    public bool available;

    public uint id { get; set; }

    public virtual string jobId { get; set; } = "";
}
