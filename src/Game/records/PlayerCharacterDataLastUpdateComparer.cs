namespace Torvane;

/// <summary>By the time of the last save. Missing records come first in both directions.</summary>
public partial class PlayerCharacterDataLastUpdateComparer : IComparer<PlayerCharacterData?>
{
    private int _sortMultiplier = 1;

    public PlayerCharacterDataLastUpdateComparer Asc()
    {
        _sortMultiplier = 1;
        return this;
    }

    public PlayerCharacterDataLastUpdateComparer Desc()
    {
        _sortMultiplier = -1;
        return this;
    }

    public int Compare(PlayerCharacterData? x, PlayerCharacterData? y)
    {
        if (x is null || y is null)
            return (x is null ? 0 : 1) - (y is null ? 0 : 1);
        return x.LastUpdate.CompareTo(y.LastUpdate) * _sortMultiplier;
    }
}
