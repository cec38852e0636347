/*
 * Chooses skills for two manners of fighting. PressAll uses whatever FindSkill gives first, while
 * Answer goes through a fixed order on each call: end a foe's intent, roll, leave fire, then use a
 * fitting skill or strike. The first step that applies ends the call. Both reach the game through
 * Use, and FindSkill holds back stamina so that Roll can still be paid for.
 */
namespace Play;

// Two who press the same keys: one whenever they are ready, the other when he sees what they are for.
internal sealed partial class Fighter
{
    private const double BetweenRolls = 3;
    private const int ForRoll = 15; // stamina
    private const float LengthOfRoll = 4;
    private const float Fire = 1.7f;

    private static readonly float[] turns = [0, 45, -45, 90, -90];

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
        // Comes before all else, so he finishes a stunning or pinning skill even when a heavy blow
        // is on its way.
        if (Hero.UsingSkill is { Stuns: true } or { Pins: true })
            return;
        // A caller out of reach, or one no ready skill can end, falls through to the steps below.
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
        if (LeaveFire())
            return;
        if ((foes.Find(other => !other.IsDead() && other.IsOpen && DistanceTo(other) < Reach) ?? FindNearest()) is not { } foe)
            return;
        // Skills for openings are taken only if no other suits.
        if ((FindSkill(skill => !skill.isForOpenings && IsFor(skill, foe)) ?? FindSkill(skill => IsFor(skill, foe))) is { } answer)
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
            // The first sight only notes the time: an intent seen at 10.0 is answered from 10.4
            // on. Removing the entry lets the next intent start its own wait.
            if (foe.IsDead() || foe.Intent is null)
                seenSince.Remove(foe);
            else if (!seenSince.TryAdd(foe, Time.Now) && Time.Now - seenSince[foe] >= Reaction)
                return foe;
        }
        return null;
    }

    private static bool IsCovered(BaseCharacterEntity foe) => foe.CachedData.Stats.blockRate > 0.5f;

    /// <summary>
    /// Stunning and pinning skills never count here, as Answer keeps them for callers. A skill for
    /// several needs only to be due, one for a single foe needs him open, and against a covered foe
    /// anything without ammo will do.
    /// </summary>
    private static bool IsFor(BaseSkill skill, BaseMonsterCharacterEntity foe) =>
        !skill.Stuns && !skill.Pins
        && (skill.IsForSeveral && Controller.IsDue(skill) || foe.IsOpen && !skill.IsForSeveral || IsCovered(foe) && !skill.NeedsAmmo); // arrows come too late

    private static void Use(BaseSkill skill, BaseCharacterEntity foe)
    {
        // Answer may choose the same skill on call after call; this keeps the hotkey from being
        // pressed again meanwhile.
        if (Controller.IsUnderWay(skill))
            return;
        if (Controller.SelectedEntity != foe)
            Controller.SetTarget(foe);
        Controller.UseHotkey(HotkeyType.Skill, skill.Id, default);
    }

    private bool LeaveFire()
    {
        var place = Hero.EntityTransform.Position;
        // Only areas that belong to one of his foes count, and only within 1.7 of their middle.
        var fire = Scenes.FindAll<AreaDamageEntity>().FirstOrDefault(fire => foes.Exists(fire.IsOf) && MapPlane.Along(place - fire.Transform.Position).Length() < Fire);
        if (fire is null)
            return false;
        Controller.ClearTarget(false);
        Hero.KeyMovement(MapPlane.Along(place - fire.Transform.Position).Normalized(), MovementState.Forward);
        return true;
    }

    // Away from whoever strikes, if that leads out of the mark; else aside.
    private static Vector3 FindWayOut(BaseMonsterCharacterEntity blow, Vector3 away)
    {
        // Straight away is tried first, then 45 and 90 degrees to either side. Only the place
        // where the roll would end, 4 on, is tested; if all five lie in the mark, he rolls
        // straight away.
        foreach (var turn in turns)
        {
            var way = Vector3.Transform(away, Angles.FromEuler(0, turn, 0));
            if (!HeavyBlow.IsAimedAt(Hero.EntityTransform.Position + way * LengthOfRoll, blow))
                return way;
        }
        return away;
    }

    private void Roll(BaseMonsterCharacterEntity from)
    {
        Controller.ClearTarget(false);
        // Set on each call, even during a roll, so the 3 seconds that FindCloseOne waits run from
        // the last call.
        rolledAt = Time.Now;
        if (Hero.UseSkillComponent.UsingSkill is not DodgeRollSkill)
            Hero.UseSkill(BaseGameData.MakeDataId("DodgeRoll"), false, 0,
                AimPosition.CreatePosition(FindWayOut(from, (Hero.EntityTransform.Position - from.EntityTransform.Position with { Y = Hero.EntityTransform.Position.Y }).Normalized())));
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
            // The skill's cost and 15 more must be there: one that takes 20 stamina needs 35. The
            // first match in the order of the skills wins.
            if (level > 0 && skill.IsAttack && skill.HarvestType == HarvestType.None && suits(skill)
                && Hero.IndexOfSkillUsage(SkillUsageType.Skill, skill.DataId) < 0
                && Hero.CurrentStamina >= skill.GetTotalConsumeStamina(level, Hero) + ForRoll
                && Hero.CurrentMp >= skill.GetTotalConsumeMp(level, Hero))
                return skill;
        }
        return null;
    }
}
