namespace Toolkit;

/// <summary>Counts seconds. A game puts a skill that was used back into its cooldown.</summary>
public abstract class RealtimeBattleSkillController<tBattleSkillData> : BaseSkillController<tBattleSkillData>
    where tBattleSkillData : BaseBattleSkillData, new()
{
    protected override void OnCooldownEnter(Data data) => data.ResetCooldown();

    protected override void OnCooldownProcess(Data data)
    {
        if (data.battleData.Cooldown > 0)
        {
            data.battleData.Cooldown -= Time.Delta;
            return;
        }
        if (AutoSkill && !queue.Contains(data))
            queue.Enqueue(data);
        data.battleData.IsReady = true;
        data.state.Change(SkillState.Idle);
    }
}
