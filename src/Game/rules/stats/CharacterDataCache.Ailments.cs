namespace Torvane;

/// <summary>What buffs and ailments forbid, and whether some of them may end at an event.</summary>
public partial class CharacterDataCache
{
    public bool DisallowMove { get; private set; }

    public bool DisallowSprint { get; private set; }

    public bool DisallowWalk { get; private set; }

    public bool DisallowJump { get; private set; }

    public bool DisallowCrouch { get; private set; }

    public bool DisallowCrawl { get; private set; }

    public bool DisallowAttack { get; private set; }

    public bool DisallowUseSkill { get; private set; }

    public bool DisallowUseItem { get; private set; }

    public bool FreezeAnimation { get; private set; }

    public bool IsHide { get; private set; }

    public bool MuteFootstepSound { get; private set; }

    public bool HavingChanceToRemoveBuffWhenAttack { get; private set; }

    public bool HavingChanceToRemoveBuffWhenAttacked { get; private set; }

    public bool HavingChanceToRemoveBuffWhenUseSkill { get; private set; }

    public bool HavingChanceToRemoveBuffWhenUseItem { get; private set; }

    public bool HavingChanceToRemoveBuffWhenPickupItem { get; private set; }

    public void ClearChanceToRemoveBuffWhenAttack() => HavingChanceToRemoveBuffWhenAttack = false;

    public void ClearChanceToRemoveBuffWhenAttacked() => HavingChanceToRemoveBuffWhenAttacked = false;

    public void ClearChanceToRemoveBuffWhenUseSkill() => HavingChanceToRemoveBuffWhenUseSkill = false;

    public void ClearChanceToRemoveBuffWhenUseItem() => HavingChanceToRemoveBuffWhenUseItem = false;

    public void ClearChanceToRemoveBuffWhenPickupItem() => HavingChanceToRemoveBuffWhenPickupItem = false;

    public bool AllAilmentsWereApplied() =>
        DisallowMove
        && DisallowSprint
        && DisallowWalk
        && DisallowJump
        && DisallowCrouch
        && DisallowCrawl
        && DisallowAttack
        && DisallowUseSkill
        && DisallowUseItem
        && FreezeAnimation
        && IsHide
        && MuteFootstepSound
        && HavingChanceToRemoveBuffWhenAttack
        && HavingChanceToRemoveBuffWhenAttacked
        && HavingChanceToRemoveBuffWhenUseSkill
        && HavingChanceToRemoveBuffWhenUseItem
        && HavingChanceToRemoveBuffWhenPickupItem;

    public void UpdateAppliedAilments(CalculatedBuff calculatedBuff)
    {
        var buff = calculatedBuff.GetBuff();
        switch (buff.ailment)
        {
            case AilmentPresets.Stun:
                ForbidEverything();
                break;
            case AilmentPresets.Freeze:
                ForbidEverything();
                FreezeAnimation = true;
                break;
            case AilmentPresets.Mute:
                DisallowUseSkill = true;
                break;
            default:
                DisallowMove |= buff.disallowMove;
                DisallowSprint |= buff.disallowSprint;
                DisallowWalk |= buff.disallowWalk;
                DisallowJump |= buff.disallowJump;
                DisallowCrouch |= buff.disallowCrouch;
                DisallowCrawl |= buff.disallowCrawl;
                DisallowAttack |= buff.disallowAttack;
                DisallowUseSkill |= buff.disallowUseSkill;
                DisallowUseItem |= buff.disallowUseItem;
                FreezeAnimation |= buff.freezeAnimation;
                break;
        }
        IsHide |= buff.isHide;
        MuteFootstepSound |= buff.muteFootstepSound;
        HavingChanceToRemoveBuffWhenAttack |= calculatedBuff.GetRemoveBuffWhenAttackChance() > 0;
        HavingChanceToRemoveBuffWhenAttacked |= calculatedBuff.GetRemoveBuffWhenAttackedChance() > 0;
        HavingChanceToRemoveBuffWhenUseSkill |= calculatedBuff.GetRemoveBuffWhenUseSkillChance() > 0;
        HavingChanceToRemoveBuffWhenUseItem |= calculatedBuff.GetRemoveBuffWhenUseItemChance() > 0;
        HavingChanceToRemoveBuffWhenPickupItem |= calculatedBuff.GetRemoveBuffWhenPickupItemChance() > 0;
    }

    private void ForbidEverything()
    {
        DisallowMove = true;
        DisallowSprint = true;
        DisallowWalk = true;
        DisallowJump = true;
        DisallowCrouch = true;
        DisallowCrawl = true;
        DisallowAttack = true;
        DisallowUseSkill = true;
        DisallowUseItem = true;
    }

    private void ClearAilments()
    {
        DisallowMove = false;
        DisallowSprint = false;
        DisallowWalk = false;
        DisallowJump = false;
        DisallowCrouch = false;
        DisallowCrawl = false;
        DisallowAttack = false;
        DisallowUseSkill = false;
        DisallowUseItem = false;
        FreezeAnimation = false;
        IsHide = false;
        MuteFootstepSound = false;
        HavingChanceToRemoveBuffWhenAttack = false;
        HavingChanceToRemoveBuffWhenAttacked = false;
        HavingChanceToRemoveBuffWhenUseSkill = false;
        HavingChanceToRemoveBuffWhenUseItem = false;
        HavingChanceToRemoveBuffWhenPickupItem = false;
    }
}
