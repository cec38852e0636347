/*
 * Joins a battle unit to a visible swordsman. Make builds the figure, initialises the unit and its
 * walker with the same physical data, and lets Dress connect the animations. Afterwards the
 * overridden orders, such as MoveTo and Attack, steer two helpers: the walker changes the position
 * and the body picks the animation. Process has to run each frame for the walker to advance.
 */
namespace Showroom;

internal sealed class Fighter : BaseBattleUnit<Fighter, FighterData, FighterKind, FighterStats, FighterSkills, FighterSkill>
{
    private readonly AnimatorController body = new();
    private readonly Walker walker = new();

    public static Fighter Make(uint side, Vector3 place)
    {
        var person = Assets.Instantiate("Swordsman")!;
        person.Transform.SetPose(place, Angles.FromEuler(0, side == 0 ? 90 : -90, 0));
        person.Get<ClipPlayer>()!.Remove();
        if (side == 1)
            person.Transform.Find("Tunic")!.GameObject.Get<View>()!.OwnMaterial.tint = new Colour(1, 0.45f, 0.4f);
        var kind = new FighterKind { attackComboCount = 2, attackCooldowns = [80, 80] };
        kind.Process();
        var fighter = new Fighter();
        // The fighter and its walker share this object, so both work on the one transform.
        var parts = new BasePhysicalData { BaseTransform = person.Transform, ModelTransform = person.Transform, RunSpeed = 4 };
        fighter.Init(new FighterData { stats = new FighterStats { hp = 400, detectRange = 3000, attackRange = 140 } }, kind, parts, side);
        fighter.walker.Init(parts);
        fighter.Dress(person);
        return fighter;
    }

    public override void MoveTo(Vector3 position)
    {
        walker.RunTo(position);
        body.ChangeState((uint)CharacterAnimationState.Run);
    }

    public override void Stop()
    {
        Halt();
        body.ChangeState((uint)CharacterAnimationState.BattleIdle);
    }

    public override void Attack(Fighter target)
    {
        // Dropping the height difference keeps the fighter upright when the target stands higher
        // or lower.
        PhysicalData.BaseTransform.Rotation = Angles.LookRotation((target.Position - Position) with { Y = 0 });
        body.ChangeState((uint)CharacterAnimationState.NormalAttack);
        body.PlayAnimationCrossFade("Slash", 0, 0.1f); // each blow anew
    }

    public override void Casting() => body.ChangeState((uint)CharacterAnimationState.Casting);

    public override void Die()
    {
        Halt();
        body.ChangeState((uint)CharacterAnimationState.Die);
    }

    /// <summary>
    /// Nothing is clamped here, so hp can fall below zero: 30 damage at 10 hp leaves -20.
    /// </summary>
    public override void ReduceHp(int damage) => OutputStats.hp -= damage;

    public override void Process()
    {
        // The base goes first, so a move ordered during it is already carried out in this frame.
        base.Process();
        walker.Process(Time.Delta);
    }

    private void Halt()
    {
        // Stop and Die may both come while the fighter stands still; the walker is then left
        // alone.
        if (walker.State != CharacterMoveState.Idle)
            walker.Stop();
    }

    /// <summary>
    /// The index in the table ties the two sides together: Run is at 1, so its animator state waits
    /// for "doing" to be 1, and the body is bound to send 1 for Run. Rows can be reordered, but a
    /// state without a row has no clip.
    /// </summary>
    private void Dress(GameObject person)
    {
        (CharacterAnimationState State, string Clip)[] looks =
        [
            (CharacterAnimationState.BattleIdle, "FightIdle"), (CharacterAnimationState.Run, "Run"), (CharacterAnimationState.NormalAttack, "Slash"),
            (CharacterAnimationState.Casting, "Cast"), (CharacterAnimationState.Die, "Death"),
        ];
        var animator = person.Add<Animator>();
        body.Init(animator, "doing", null);
        for (var i = 0; i < looks.Length; i++)
        {
            animator.states.Add(new AnimatorState
            {
                name = looks[i].Clip,
                clip = Assets.Load<AnimationClip>($"Animations/Person/{looks[i].Clip}")!,
                parameter = "doing",
                value = i
            });
            body.BindAnimation(0, (uint)looks[i].State, i);
        }
    }

    private sealed class Walker : BaseCharacterMoveController;
}

internal sealed class FighterData : BaseCharacterDataWithStats<FighterStats>;

internal sealed class FighterKind : BaseCharacterBattleMasterData;

internal sealed class FighterStats : BaseCharacterStats;

internal sealed class FighterSkill : BaseBattleSkillData;

internal sealed class FighterSkills : RealtimeBattleSkillController<FighterSkill>;

/// <summary>
/// The six type arguments must be the same, in the same order, as those of Fighter's base and of
/// the controller that takes this faction.
/// </summary>
internal sealed class Side : BaseBattleFactionData<Fighter, FighterData, FighterKind, FighterStats, FighterSkills, FighterSkill>;
