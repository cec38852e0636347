namespace Toolkit;

/// <summary>
/// One who fights. A game says how it moves and what it looks like; what it does in which state is added by the battle's
/// controller.
/// </summary>
public abstract class BaseBattleUnit<tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tUnit : BaseBattleUnit<tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tCharacterData : BaseCharacterDataWithStats<tCharacterStats>
    where tCharacterMasterData : BaseCharacterBattleMasterData
    where tCharacterStats : BaseCharacterStats
    where tSkillController : BaseSkillController<tBattleSkillData>
    where tBattleSkillData : BaseBattleSkillData, new()
{
    public StateManager<BattleUnitState> state = null!;
    public tCharacterData CharaterData = null!;
    public tCharacterMasterData CharacterMasterData = null!;

    /// <summary>The battle's own copy, so that nothing of it reaches the character's record.</summary>
    public tCharacterStats OutputStats = null!;

    public tSkillController? SkillController;
    public BasePhysicalData PhysicalData = null!;

    /// <summary>Enemies near enough to be chosen.</summary>
    public List<tUnit> InterestUnitList = [];

    public Dictionary<tUnit, int> InterestScoreDict = [];
    public tUnit? Target;
    public uint FactionId;

    /// <summary>Seconds after the present blow of the combo.</summary>
    public float CurrentAttackCooldown;

    /// <summary>Seconds in the present state.</summary>
    public float timer;

    public float attackTimer;

    protected int currentCombo;
    protected int attackCount;

    public virtual int AttackComboCount => CharacterMasterData.attackComboCount;

    public virtual float[] AttackCooldowns => CharacterMasterData.AttackCooldowns!;

    public virtual int CurrentCombo => currentCombo;

    public bool IsDie => state.Current > BattleUnitState.GotHit;

    /// <summary>True at every second question, for units of faction 0 only.</summary>
    public bool HasSelectedSkill => FactionId == 0 && attackCount++ % 2 == 1;

    /// <summary>Where it stands.</summary>
    public Vector3 Position => PhysicalData.BaseTransform.Position;

    public void Init(tCharacterData charaterData, tCharacterMasterData characterMasterData, BasePhysicalData physicalData, uint factionId)
    {
        CharaterData = charaterData;
        CharacterMasterData = characterMasterData;
        PhysicalData = physicalData;
        FactionId = factionId;
        InitState();
        InterestUnitList = [];
        InterestScoreDict = [];
        OutputStats = charaterData.stats.Clone<tCharacterStats>();
    }

    public void InitSkill(tSkillController skillController) => SkillController = skillController;

    /// <summary>Called at each step of the way.</summary>
    public abstract void MoveTo(Vector3 position);

    public abstract void Stop();

    public abstract void Attack(tUnit target);

    public abstract void Casting();

    public abstract void Die();

    /// <summary>Takes the damage off <see cref="OutputStats"/> at once.</summary>
    public abstract void ReduceHp(int damage);

    public virtual void InitState()
    {
        state = new StateManager<BattleUnitState>(connectAll: true);
        state.AddEnterMessage(BattleUnitState.BattleIdle, BattleIdleEnter);
        ChangeState(BattleUnitState.CheckEnemyInRange);
    }

    public virtual void ChangeState(BattleUnitState newState)
    {
        if (newState == state.Current)
        {
            Log.Warning($"[Unit] current state is already in '{newState}' state?");
            return;
        }
        Log.Info($"[Unit] Change state '{state.Current}' -> '{newState}'");
        state.Change(newState);
    }

    public virtual void AddEnterMessage(BattleUnitState unitState, CALLBACK callback) => state.AddEnterMessage(unitState, callback);

    public virtual void AddLeaveMessage(BattleUnitState unitState, CALLBACK callback) => state.AddLeaveMessage(unitState, callback);

    public virtual void AddProcess(BattleUnitState unitState, CALLBACK callback) => state.AddProcess(unitState, callback);

    public virtual void Process()
    {
        if (SkillController is { HasSkill: true })
            SkillController.Process();
        state.Process();
    }

    public virtual void BattleIdleEnter() => timer = 0;

    public void NextCombo() => SetCombo(currentCombo + 1 < AttackComboCount ? currentCombo + 1 : 0);

    public void ResetCombo() => SetCombo(0);

    private void SetCombo(int combo)
    {
        currentCombo = combo;
        CurrentAttackCooldown = AttackCooldowns[combo];
    }
}
