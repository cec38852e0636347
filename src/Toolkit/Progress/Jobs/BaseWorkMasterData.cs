namespace Toolkit;

/// <summary>A piece of work that takes some time.</summary>
[Serializable]
public class BaseWorkMasterData
{
    public uint id;
    public string workId = "";
    public uint tier;
    public int time;
}
