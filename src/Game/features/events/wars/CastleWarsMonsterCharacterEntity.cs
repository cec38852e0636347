namespace Torvane;

/// <summary>Worth points to the guild of whoever kills it.</summary>
public partial class CastleWarsMonsterCharacterEntity : MonsterCharacterEntity
{
    public int points;

    public int Points => points;

    /// <summary>Those that come back are as strong as the others of this war.</summary>
    public override void InitStats()
    {
        if (IsServer && CastleWarsController.Instance?.MonsterLevel is { } level)
            Level = level;
        base.InitStats();
    }

    public override void Killed(EntityInfo lastAttacker)
    {
        base.Killed(lastAttacker);
        CastleWarsController.Instance?.AddScore(lastAttacker, points);
    }
}
