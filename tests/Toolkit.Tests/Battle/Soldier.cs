/*
 * Gives the battle toolkit's generic base classes the concrete types that the tests need. A
 * Soldier stores where to go and walks there in Process, while a Skirmish keeps the damages it is
 * told to show and draws nothing. Soldier.Make builds a unit ready for AddUnit; the empty classes
 * only fill in type arguments.
 */
using QEL;

/// <summary>One who walks straight to its target at 4 m/s.</summary>
public sealed class Soldier : BaseBattleUnit<Soldier, SoldierData, SoldierKind, SoldierStats, SoldierSkills, SoldierSkill>
{
    public readonly List<string> Did = [];
    /// <summary>
    /// Null while he stands still; MoveTo and Stop only set it, and Process does the walking.
    /// </summary>
    private Vector3? goal;

    /// <summary>
    /// Each step of the combo gets its own cooldown, so the array is as long as combo. The kind is
    /// processed before Init receives it. Ranges are given in hundredths: 3000 lets him see 30
    /// units.
    /// </summary>
    public static Soldier Make(uint faction, Vector3 position, int hp = 100, int combo = 2)
    {
        var place = new GameObject($"Soldier of {faction}").Transform;
        place.Position = position;
        var kind = new SoldierKind { attackComboCount = combo, attackCooldowns = [.. Enumerable.Repeat(10, combo)] };
        kind.Process();
        var soldier = new Soldier();
        soldier.Init(
            new SoldierData { stats = new SoldierStats { hp = hp, detectRange = 3000, attackRange = 150 } }, kind,
            new BasePhysicalData { BaseTransform = place }, faction);
        return soldier;
    }

    public override void MoveTo(Vector3 position) => goal = position;

    public override void Stop() => goal = null;

    public override void Attack(Soldier target) => Did.Add("attack");

    public override void Casting() => Did.Add("cast");

    public override void Die() => Did.Add("die");

    /// <summary>
    /// Health may fall below zero, and nothing here makes him die of it.
    /// </summary>
    public override void ReduceHp(int damage) => OutputStats.hp -= damage;

    /// <summary>
    /// The base goes first, since it may call MoveTo or Stop, which then count in the same step. A
    /// step of 0.1 seconds moves him 0.4 units.
    /// </summary>
    public override void Process()
    {
        base.Process();
        if (goal is { } to)
            PhysicalData.BaseTransform.Position += (to - Position).Normalized() * (4 * Time.Delta);
    }
}

public sealed class SoldierStats : BaseCharacterStats
{
    /// <summary>
    /// An array, so that a test can tell a copied list from a shared one.
    /// </summary>
    public int[] medals = [];
}

public sealed class SoldierData : BaseCharacterDataWithStats<SoldierStats>;

public sealed class SoldierKind : BaseCharacterBattleMasterData;

public sealed class SoldierSkill : BaseBattleSkillData;

public sealed class SoldierSkills : RealtimeBattleSkillController<SoldierSkill>
{
    /// <summary>
    /// Shows the length of the protected queue of skills that wait for their use.
    /// </summary>
    public int Waiting => queue.Count;
}

public sealed class OwnedSkill : BaseSkillData;

public sealed class Side : BaseBattleFactionData<Soldier, SoldierData, SoldierKind, SoldierStats, SoldierSkills, SoldierSkill>;

public sealed class Skirmish : RealTimeBattleController<Side, Soldier, SoldierData, SoldierKind, SoldierStats, SoldierSkills, SoldierSkill>
{
    public readonly List<int> Damages = [];

    /// <summary>
    /// The sides still in the battle, read afresh from the dictionary at each enumeration.
    /// </summary>
    public IEnumerable<uint> Sides => factionDict.Keys;

    public override void CreateDamageView(Transform target, int damage, DamageType damageType, bool isCritical) => Damages.Add(damage);

    public override void CreateHitFx(Transform target) { }

    public override void CreateSlashFx(Transform target, uint slashId) { }

    public override void CreateSkillFx(Transform target, uint skillId) { }

    public override void LeaveBattle() { }
}
