/*
 * Gives each skill of a unit a record with its own state machine, and leaves it to derived
 * controllers how a cooldown runs. Init builds the records, Process drives their machines, and
 * derived code queues the records that are to be used. UseSelectedSkill then takes out the one
 * that has waited longest. SkillCount needs Init to have run, while HasSkill and Process accept a
 * missing array.
 */
namespace Toolkit;

/// <summary>The skills of one unit: which are cooling down, and which wait to be used.</summary>
public abstract class BaseSkillController<tBattleSkillData> where tBattleSkillData : BaseBattleSkillData, new()
{
    public Data[]? Datas;

    protected Queue<Data> queue = [];

    /// <summary>Taken from the queue last.</summary>
    protected Data? selectedSkill;

    /// <summary>Skills wait to be used as soon as they are ready.</summary>
    public bool AutoSkill { get; set; }

    public bool IsPlaying { get; set; }

    public bool HasSkill => Datas is { Length: > 0 };

    public int SkillCount => Datas!.Length;

    public bool HasSelectedSkill => queue.Count > 0;

    public virtual void Init(BaseSkillData[] skills) => Datas = Array.ConvertAll(skills, Prepare);

    /// <summary>Something must wait to be used.</summary>
    public void UseSelectedSkill()
    {
        // Dequeue throws on an empty queue, so HasSelectedSkill has to be true before this call.
        selectedSkill = queue.Dequeue();
        IsPlaying = true;
    }

    public virtual void Process()
    {
        if (Datas is null)
            return;
        foreach (var entry in Datas)
            entry.state.Process();
    }

    protected abstract void OnCooldownEnter(Data data);

    protected abstract void OnCooldownProcess(Data data);

    protected virtual void InitState(StateManager<SkillState> newStateManager, Data data)
    {
        // The lambda captures this one record, so the handler knows whose cooldown began.
        newStateManager.AddEnterMessage(SkillState.Cooldown, () => OnCooldownEnter(data));
        newStateManager.AddProcess(SkillState.Cooldown, () => OnCooldownProcess(data));
    }

    private Data Prepare(BaseSkillData skill)
    {
        var entry = new Data
        {
            state = new StateManager<SkillState>(connectAll: true),
            data = skill,
            battleData = new tBattleSkillData { SkillId = skill.masterId, Cooldown = skill.currentCooldown },
        };
        // The handlers need the finished record, so they're connected only after it's built.
        InitState(entry.state, entry);
        return entry;
    }

    public class Data
    {
        public StateManager<SkillState> state = null!;
        public BaseSkillData data = null!;
        public tBattleSkillData battleData = null!;

        public void ResetCooldown() => battleData.Cooldown = data.currentCooldown;
    }
}
