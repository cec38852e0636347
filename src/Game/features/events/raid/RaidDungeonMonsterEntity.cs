namespace Torvane;

/// <summary>While one of them lives, nobody can hurt the boss.</summary>
public partial class RaidDungeonMonsterEntity : MonsterCharacterEntity
{
    public int points;

    /// <summary>There are two kinds, each with a reward of its own.</summary>
    public bool isLion;

    public int Points => points;

    public override void Killed(EntityInfo lastAttacker)
    {
        if (isLion)
            RaidDungeonController.Instance?.GiveRewardToParticipateLion(receivedDamageRecords.Keys);
        else
            RaidDungeonController.Instance?.GiveRewardToParticipatePhoenix(receivedDamageRecords.Keys);
        base.Killed(lastAttacker);
    }
}
