namespace Torvane;

public partial class Faction : BaseGameData
{
    public CalculatedBuff CacheBuff => throw new NotImplementedException();
}
