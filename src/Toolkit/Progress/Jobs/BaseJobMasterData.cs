namespace Toolkit;

/// <summary>What a job is.</summary>
[Serializable]
public abstract class BaseJobMasterData
{
    public uint id;
    public string jobId = "";
    public string name = "";
    public string description = "";
    public uint tier;
    public uint[] previousIds = [];
    public uint[] nextIds = [];
    public uint[] abilities = [];

    /// <summary>What it takes to leave each level.</summary>
    public long[] expTable = [];
}
