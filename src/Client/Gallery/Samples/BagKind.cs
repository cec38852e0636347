using Engine.Pictures;

namespace Client;

/// <summary>What the sample's items may be.</summary>
internal sealed class BagKind
{
    public string name = "";
    public Sprite icon = null!;
}
