namespace Torvane;

/// <summary>A monster of a flat game.</summary>
public partial class MonsterCharacterEntity2D : BaseMonsterCharacterEntity
{
    public override void InitialRequiredComponents()
    {
        base.InitialRequiredComponents();
        WarnWithoutMovement();
    }
}
