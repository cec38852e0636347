using Engine.Widgets;

namespace Torvane;

/// <summary>Where a ranking stands on the panel.</summary>
public partial class RankingPlace
{
    public Toggle toggle = null!;
    public GameObject panel = null!;
    public Transform container = null!;

    /// <summary>The row of whoever looks.</summary>
    public GameObject own = null!;
}
