namespace Toolkit;

/// <summary>What has been claimed of one type of rewards.</summary>
[Serializable]
public class BaseClaimLogData : BaseCountLogData
{
    /// <summary>Collected so far.</summary>
    public int progressPoint;
}
