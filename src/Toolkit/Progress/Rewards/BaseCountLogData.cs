namespace Toolkit;

[Serializable]
public class BaseCountLogData
{
    public DateTimeOffset updatedAt;

    /// <summary>How many entries have been claimed.</summary>
    public int count;
}
