/*
 * Makes one decision of the automatic combat per call of UpdateAttackEnemy. The skills of the
 * hotkey bar are listed anew, then the Try methods go through that list in turn, and the first
 * that acts ends the decision. Take removes a skill from the list as soon as one of them has
 * considered it, so their order matters. Acting sets the timer back to 0, which makes IsActionDue
 * hold off the next decision for a moment.
 */
namespace Torvane;

/// <summary>
/// How the automatic combat fights. It heals, summons and strengthens first, from the right of the hotkey bar to the left;
/// then it uses the leftmost attack skill that reaches the enemy, and without any it strikes.
/// </summary>
public partial class AutomaticCharacterController
{
    /// <summary>
    /// Share of the greatest health: with 1000 at most, it heals at 400 but not yet at 401.
    /// </summary>
    private const float HealBelow = 0.4f;
    private const float SaveManaAbove = 0.01f;
    /// <summary>
    /// Taken off the reach of area skills, so that the character goes closer before casting: 8
    /// becomes 5, and 2 becomes 0.
    /// </summary>
    private const float AreaSkillMargin = 3;

    private readonly List<BaseSkill> skills = [];

    public void UpdateAttackEnemy()
    {
        // The timer runs on only while an enemy is selected, because IsActionDue isn't asked
        // otherwise.
        if (SelectedGameEntity is not { } enemy || !IsActionDue())
            return;
        CloseNpcDialog();
        ListHotkeySkills();
        var character = PlayingCharacterEntity!;
        // hasAttack is read only after all four have declined, so TryAttackSkill has set it by
        // then.
        if (TryHeal(character) || TrySummon(character) || TryStrengthen(character) || TryAttackSkill(character, enemy, out var hasAttack))
            return;
        // With mana left it is better to wait for the next skill beside the enemy.
        if (hasAttack
            && character.CurrentMp > SaveManaAbove * character.MaxMp
            && character.IsGameEntityInDistance(enemy, 0, false))
        {
            _isFollowingTarget = false;
            Stop();
            return;
        }
        // A strike now would get in the way of a skill that is queued or still being played.
        if (_queueUsingSkill.skill is not null || character.IsPlayingAttackOrUseSkillAnimation() || !CanStrike())
            return;
        SetTarget(enemy, TargetActionType.Attack, false);
        timer = 0;
        _isFollowingTarget = true;
    }

    protected virtual bool CanStrike() => true;

    /// <summary>
    /// Healing skills are still in the list when health is high, because TryHeal then returns
    /// before taking them out. Without this exclusion they would be cast here as buffs at full
    /// health.
    /// </summary>
    protected virtual bool IsStrengthening(BaseSkill skill) => skill is Skill { IsBuff: true } && !skill.Buff.IsHealing;

    private void ListHotkeySkills()
    {
        // Keeps the order of the hotkeys, on which the choice from right or left depends. Skills
        // the character doesn't have are left out, and one that lies on two keys is listed once.
        skills.Clear();
        var character = PlayingCharacterEntity!;
        var known = character.CachedData.Skills;
        foreach (var hotkey in character.Hotkeys)
        {
            if (hotkey.type == HotkeyType.Skill
                && GameInstance.Skills.TryGetValue(BaseGameData.MakeDataId(hotkey.relateId), out var skill)
                && known.ContainsKey(skill)
                && !skills.Contains(skill))
                skills.Add(skill);
        }
    }

    private bool TryHeal(BasePlayerCharacterEntity character)
    {
        if (character.CurrentHp > HealBelow * character.MaxHp)
            return false;
        // Backwards also because Take removes entries: what moves up then has already been looked
        // at.
        for (var i = skills.Count - 1; i >= 0; i--)
        {
            if (Take(i, skills[i] is Skill { IsBuff: true } skill && skill.Buff.IsHealing) is { } healing && TryUseOnSelf(character, healing))
                return true;
        }
        return false;
    }

    private bool TrySummon(BasePlayerCharacterEntity character)
    {
        for (var i = skills.Count - 1; i >= 0; i--)
        {
            // A summoning skill is taken out even if its creature is already there, so it won't
            // serve as an attack later in this decision.
            if (Take(i, skills[i] is Skill skill && skill.Summon.monsterEntity.Exists()) is { } summoning
                && !HasSummoned(character, summoning.DataId)
                && TryUseOnSelf(character, summoning))
                return true;
        }
        return false;
    }

    private bool TryStrengthen(BasePlayerCharacterEntity character)
    {
        for (var i = skills.Count - 1; i >= 0; i--)
        {
            if (Take(i, IsStrengthening(skills[i])) is { } buff && !HasBuff(character, buff.DataId) && TryUseOnSelf(character, buff))
                return true;
        }
        return false;
    }

    private bool TryAttackSkill(BasePlayerCharacterEntity character, BaseGameEntity enemy, out bool hasAttack)
    {
        hasAttack = false;
        foreach (var skill in skills)
        {
            if (!skill.IsAttack)
                continue;
            // A skill that is queued or under way counts as an attack to wait for, which keeps the
            // character from striking in between.
            if (_queueUsingSkill.skill is not null || IsUnderWay(skill))
            {
                hasAttack = true;
                continue;
            }
            var isUsable = character.ValidateSkillToUse(skill.DataId, _isLeftHandAttacking, enemy.ObjectId, out _, out var level, out var refusal);
            // A skill that is cooling down makes waiting worthwhile. One refused for a lasting
            // reason doesn't, and if there are only such skills the character strikes.
            hasAttack |= isUsable || IsWorthWaitingFor(refusal);
            if (!isUsable)
                continue;
            var reach = skill.GetCastDistance(character, level, _isLeftHandAttacking);
            if (skill is SimpleAreaAttackSkill)
                reach = MathF.Max(reach - AreaSkillMargin, 0);
            // Out of reach isn't out of use: hasAttack stays true and the next skill is tried. If
            // none reaches, UpdateAttackEnemy follows the enemy.
            if (!character.IsGameEntityInDistance(enemy, reach, false))
                continue;
            UseSkill(skill.Id, skill.HasCustomAimControls() ? AimPosition.CreatePosition(enemy.EntityTransform.Position) : default);
            timer = 0;
            return true;
        }
        return false;
    }

    // No time brings back arrows, or puts another weapon in hand.
    private static bool IsWorthWaitingFor(UITextKeys refusal) => refusal
        is UITextKeys.UI_ERROR_SKILL_IS_COOLING_DOWN
        or UITextKeys.UI_ERROR_NOT_ENOUGH_MP
        or UITextKeys.UI_ERROR_NOT_ENOUGH_STAMINA
        or UITextKeys.UI_ERROR_NOT_ENOUGH_HP
        or UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR;

    // What has been looked at for one purpose isn't looked at again in the same decision.
    private BaseSkill? Take(int index, bool isWanted)
    {
        if (!isWanted)
            return null;
        var skill = skills[index];
        skills.RemoveAt(index);
        return skill;
    }

    private bool TryUseOnSelf(BasePlayerCharacterEntity character, BaseSkill skill)
    {
        if (_queueUsingSkill.skill is not null
            || IsUnderWay(skill)
            || !character.ValidateSkillToUse(skill.DataId, _isLeftHandAttacking, character.ObjectId, out _, out _, out _))
            return false;
        // The hand changes only if the skill was really begun. Even if it wasn't, the decision is
        // over and the timer starts anew, so the next attempt comes after the delay.
        if (character.UseSkill(skill.DataId, _isLeftHandAttacking, character.ObjectId, default))
        {
            _isLeftHandAttacking = !_isLeftHandAttacking;
            NoteBegin(skill);
        }
        timer = 0;
        return true;
    }

    private static bool HasSummoned(BasePlayerCharacterEntity character, int dataId)
    {
        foreach (var summon in character.Summons)
        {
            if (summon.type == SummonType.Skill && summon.dataId == dataId)
                return true;
        }
        return false;
    }

    private static bool HasBuff(BasePlayerCharacterEntity character, int dataId)
    {
        foreach (var buff in character.Buffs)
        {
            // A buff whose time has run out may still be in the list. It counts as gone, so that
            // it is renewed.
            if (buff.type == BuffType.SkillBuff && buff.buffRemainsDuration > 0 && buff.dataId == dataId)
                return true;
        }
        return false;
    }
}
