/*
 * Rewards whoever has hit the boss when it is killed, and takes back their hits, in records and in
 * health, for as long as the controller holds it invincible.
 */
namespace Torvane;

public partial class RaidDungeonBossEntity : MonsterCharacterEntity
{
    public int points;

    public int Points => points;

    public override void Killed(EntityInfo lastAttacker)
    {
        RaidDungeonController.Instance?.GiveRewardToParticipateBoss(receivedDamageRecords.Keys);
        base.Killed(lastAttacker);
    }

    /// <summary>Blows so far count for nothing.</summary>
    public void SetInvincible(bool isInvincible)
    {
        if (!isInvincible)
            return;
        receivedDamageRecords.Clear();
        CurrentHp = MaxHp;
    }
}
