namespace Toolkit;

/// <summary>Counts rounds.</summary>
public class TurnBaseBattleSkillController<tBattleSkillData> : BaseSkillController<tBattleSkillData>
    where tBattleSkillData : BaseBattleSkillData, new()
{
    /// <summary>Those that <see cref="DecreaseCooldown"/> counts down.</summary>
    protected List<tBattleSkillData> cooldownSkillList = [];

    /// <summary>False while it's cooling down.</summary>
    public bool SetSelectSkill(tBattleSkillData skillData)
    {
        var entry = Array.Find(Datas!, known => known.battleData == skillData)
            ?? throw new ArgumentException($"skill {skillData.SkillId} isn't among this unit's");
        if (IsSkillCooldown(entry))
            return false;
        queue.Enqueue(entry);
        return true;
    }

    /// <summary>Uses the skill that has waited longest, which begins to cool down.</summary>
    public void DequeueSkill()
    {
        UseSelectedSkill();
        selectedSkill!.state.Change(SkillState.Using);
    }

    /// <summary>A cooldown that isn't a whole number never ends.</summary>
    public void DecreaseCooldown() => cooldownSkillList.RemoveAll(static skill => --skill.Cooldown == 0);

    protected override void InitState(StateManager<SkillState> newStateManager, Data data)
    {
        base.InitState(newStateManager, data);
        newStateManager.AddEnterMessage(SkillState.Using, OnUsingSkillEnter);
    }

    protected virtual void OnUsingSkillEnter() => selectedSkill!.state.Change(SkillState.Cooldown);

    protected override void OnCooldownEnter(Data data)
    {
        data.ResetCooldown();
        if (!cooldownSkillList.Contains(data.battleData)) // else it would cool down twice as fast
            cooldownSkillList.Add(data.battleData);
        data.state.Change(SkillState.Idle);
    }

    protected override void OnCooldownProcess(Data data) { }

    private static bool IsSkillCooldown(Data data) => data.battleData.Cooldown > 0;
}
