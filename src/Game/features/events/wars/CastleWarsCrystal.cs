namespace Torvane;

/// <summary>The castle belongs to the guild that breaks it.</summary>
public partial class CastleWarsCrystal : CastleWarsMonsterCharacterEntity
{
    /// <summary>0 if it's nobody's.</summary>
    [RunTime] public int OwnerGuildId;

    public override void Killed(EntityInfo lastAttacker)
    {
        base.Killed(lastAttacker);
        CastleWarsController.Instance?.PlayerGotCrystal(lastAttacker);
    }
}
