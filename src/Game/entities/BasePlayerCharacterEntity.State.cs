namespace Torvane;

public abstract partial class BasePlayerCharacterEntity
{
    public int VipLevel { get; set; }

    /// <summary>Multiplies the damage that the player deals.</summary>
    public float DamageOutputRate { get; set; }
}
