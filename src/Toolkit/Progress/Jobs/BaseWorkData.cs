namespace Toolkit;

/// <summary>Pieces of work one after the other.</summary>
[Serializable]
public class BaseWorkData
{
    public uint[] ids = [];
    public int currentIndex;
    public long startIndexExecuteTime;
    public long startExecuteTime;
}
