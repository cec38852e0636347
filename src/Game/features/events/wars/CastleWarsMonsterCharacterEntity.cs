namespace Torvane;

/// <summary>Worth points to the guild of whoever kills it.</summary>
public partial class CastleWarsMonsterCharacterEntity : MonsterCharacterEntity
{
    public int points;

    public int Points => points;

    public override void Killed(EntityInfo lastAttacker)
    {
        base.Killed(lastAttacker);
        CastleWarsController.Instance?.AddScore(lastAttacker, points);
    }
}
