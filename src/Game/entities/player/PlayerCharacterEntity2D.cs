namespace Torvane;

/// <summary>A player of a flat game.</summary>
public partial class PlayerCharacterEntity2D : BasePlayerCharacterEntity
{
    public override void InitialRequiredComponents()
    {
        base.InitialRequiredComponents();
        WarnWithoutMovement();
    }
}
