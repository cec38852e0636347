/*
 * Checks what a disturbed cast costs: Hero begins a skill, is struck, and in one of the two runs
 * is stunned as well. A counter on his skill routine and a listener for game messages record what
 * comes of it. Stamina and cooldown are compared shortly after the blow, the records at the end.
 */
namespace Play;

public sealed class CastingTests : PlayTest
{
    /// <summary>Blows keep nobody from casting. A stun does, but what it cost comes back.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoIsKeptFromCastingPaysNothing(bool isStunned)
    {
        PlayAlone(NewCharacter("Hunter", "Ada"));
        EndSafeAreas();
        GoToTheSquare();
        Step(40);
        var skill = GameInstance.FindSkill("ArrowRain")!;
        Hero.Skills = [.. Hero.Skills.Where(known => known.dataId != skill.DataId), CharacterSkill.Create(skill, 1)];
        var stun = GameInstance.StatusEffects.Values.First(effect => effect.Id == "Stun");
        var (used, told) = (0, new List<UITextKeys>());
        Action<UITextKeys> hear = told.Add;
        ClientGenericActions.onClientReceiveGameMessage += hear;
        Hero.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => used++;
        var breath = Hero.CurrentStamina = Hero.MaxStamina;
        Assert.True(Hero.UseSkill(skill.DataId, false, 0, AimPosition.CreatePosition(Hero.EntityTransform.Position + Vector3.UnitX * 5)));
        // Long enough for cost and cooldown to be booked, but short enough for the stun to come
        // before the skill goes off.
        Step(10, 1 / 30.0);
        Assert.True(Hero.IndexOfSkillUsage(SkillUsageType.Skill, skill.DataId) >= 0 && Hero.CurrentStamina < breath);

        Hero.ReceivedDamage(HitBoxPosition.None, default, EntityInfo.Empty, null, CombatAmountType.NormalDamage, 1, null, null, 0, null);
        if (isStunned)
            Hero.ApplyBuff(stun.DataId, BuffType.StatusEffect, 1, EntityInfo.Empty, null);
        Step(5, 1 / 30.0);
        var isCoolingDown = Hero.IndexOfSkillUsage(SkillUsageType.Skill, skill.DataId) >= 0;
        // Without a stun both remain, cooldown and lost stamina; with one, both must have been
        // undone.
        Assert.Equal((!isStunned, !isStunned), (isCoolingDown, Hero.CurrentStamina < breath));
        Step(60, 1 / 30.0);
        // The event is static, so the listener would otherwise outlive this test.
        ClientGenericActions.onClientReceiveGameMessage -= hear;
        Assert.Equal((isStunned ? 0 : 1, isStunned), (used, told.Contains(UITextKeys.UI_ERROR_SKILL_WAS_INTERRUPTED)));
    }
}
