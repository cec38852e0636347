namespace Brevant;

/// <summary>Metal is worked here, and what is worn out is mended.</summary>
public partial class AnvilEntity : CraftStationEntity
{
    protected override StationType StationType => StationType.Anvil;
}
