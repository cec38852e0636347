namespace Play;

// Two who press the same keys: one whenever they are ready, the other when he sees what they are for.
internal sealed partial class Fighter
{
    private const double BetweenRolls = 3;
    private const int ForRoll = 15; // stamina

    private readonly Dictionary<BaseMonsterCharacterEntity, double> seenSince = [];
    private double rolledAt;

    private void PressAll()
    {
        if (Hero.UseSkillComponent.IsUsingSkill || FindNearest() is not { } foe || DistanceTo(foe) > Begins || FindSkill(_ => true) is not { } ready)
            Strike();
        else
            Use(ready, foe);
    }

    private void Answer()
    {
        if (Hero.UsingSkill is { Stuns: true } or { Pins: true })
            return;
        if (FindCaller() is { } caller && FindSkill(skill => skill.CanEnd(caller) && Controller.IsDue(skill)) is { } end && DistanceTo(caller) < Reach)
        {
            Use(end, caller);
            return;
        }
        if ((FindBlow() ?? FindCloseOne()) is { } blow)
        {
            Roll(blow);
            return;
        }
        if ((foes.Find(other => !other.IsDead() && other.IsOpen && DistanceTo(other) < Reach) ?? FindNearest()) is not { } foe)
            return;
        if (FindSkill(skill => IsFor(skill, foe)) is { } answer)
            Use(answer, foe);
        else
            Strike();
    }

    private float Reach => isArcher ? BeforeArrows : ArmsLength;

    // A blow that is on its way, or a call for others.
    private BaseMonsterCharacterEntity? FindCaller()
    {
        foreach (var foe in foes)
        {
            if (foe.IsDead() || foe.Intent is null)
                seenSince.Remove(foe);
            else if (!seenSince.TryAdd(foe, Time.Now) && Time.Now - seenSince[foe] >= Reaction)
                return foe;
        }
        return null;
    }

    private static bool IsCovered(BaseCharacterEntity foe) => foe.CachedData.Stats.blockRate > 0.5f;

    private static bool IsFor(BaseSkill skill, BaseMonsterCharacterEntity foe) =>
        !skill.Stuns && !skill.Pins
        && (skill.IsForSeveral && Controller.IsDue(skill) || foe.IsOpen && !skill.IsForSeveral || IsCovered(foe) && !skill.NeedsAmmo); // arrows come too late

    private static void Use(BaseSkill skill, BaseMonsterCharacterEntity foe)
    {
        if (Controller.IsUnderWay(skill))
            return;
        if (Controller.SelectedEntity != foe)
            Controller.SetTarget(foe);
        Controller.UseHotkey(HotkeyType.Skill, skill.Id, default);
    }

    private void Roll(BaseMonsterCharacterEntity from)
    {
        Controller.ClearTarget(false);
        rolledAt = Time.Now;
        if (Hero.UseSkillComponent.UsingSkill is not DodgeRollSkill)
            Hero.UseSkill(BaseGameData.MakeDataId("DodgeRoll"), false, 0,
                AimPosition.CreatePosition((Hero.EntityTransform.Position - from.EntityTransform.Position with { Y = Hero.EntityTransform.Position.Y }).Normalized()));
    }

    // An archer makes room for himself when he has just shot.
    private BaseMonsterCharacterEntity? FindCloseOne() =>
        isArcher && !Hero.AttackComponent.IsAttacking && !Hero.UseSkillComponent.IsUsingSkill && Hero.CurrentStamina > 2 * ForRoll
            && Time.Now - rolledAt > BetweenRolls
            ? foes.Find(foe => !foe.IsDead() && !foe.IsOpen && DistanceTo(foe) < ArmsLength)
            : null;

    private static BaseSkill? FindSkill(Func<BaseSkill, bool> suits)
    {
        foreach (var (skill, level) in Hero.CachedData.Skills) // those of his class, too
        {
            if (level > 0 && skill.IsAttack && skill.HarvestType == HarvestType.None && suits(skill)
                && Hero.IndexOfSkillUsage(SkillUsageType.Skill, skill.DataId) < 0
                && Hero.CurrentStamina >= skill.GetTotalConsumeStamina(level, Hero) + ForRoll
                && Hero.CurrentMp >= skill.GetTotalConsumeMp(level, Hero))
                return skill;
        }
        return null;
    }
}
