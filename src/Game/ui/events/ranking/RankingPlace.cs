namespace Torvane;

/// <summary>Where a ranking stands on the panel.</summary>
public partial class RankingPlace
{
    public GameObject panel = null!;
    public Transform container = null!;
}
