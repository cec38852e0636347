namespace Torvane;

public partial class BaseMapInfo
{
    public FormerMap? former;

    internal static BaseMapInfo? FindFormer(string id) =>
        GameInstance.MapInfos.Values.FirstOrDefault(map => map.former?.id == id);
}
