namespace Toolkit;

/// <summary>Neighbouring steps of a laser scanner that hit one thing.</summary>
public class HokuyoDetectGroup
{
    public const int MaxDiffStep = 20;
    public const int MaxDiffDistance = 500;

    public int StartStep = -1;
    public int EndStep = -1;
    public long MinDistance = long.MaxValue;
    public long MaxDistance = long.MinValue;
    public long AverageDistance;
    public int MemberCount;
}
