/*
 * Checks whom a skill key is meant for while a foe is open to it, and that a press made in time
 * still counts when the opening ends before the skill starts. Both tests set the same stage: a
 * lone hero with a single skill, no safe areas or beasts, a free lane, and guards whose activity
 * component is off. They then open a guard with a buff, press the key through the controller and
 * follow Hero.Intent, which holds the skill while it is under way and is null afterwards. The
 * first test shapes the timing by hand, the second what the player does between the opening and
 * the press.
 */
using Engine.Devices;
using Engine.Space;

namespace Play;

/// <summary>Among several foes a lit key is for the one in the golden ring, whatever else the player does, unless he has pointed at another one since.</summary>
public sealed class GoldenRingTests : PlayTest
{
    private static BrevantCharacterController Controller => (BrevantCharacterController)BasePlayerCharacterController.Singleton!;

    [Fact]
    public void WhoeverPressesInItStrikesInTime()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var skill = GameInstance.FindSkill("Strike")!;
        Hero.Skills = [CharacterSkill.Create(skill, 1)];
        // Counts the game messages the client gets. It has to stay 0, so a refused press would
        // show up here.
        var told = 0;
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, _) => told++;
        var (stand, ahead) = Lane.Find(8);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        var guard = Put("CampGuard", stand + ahead * 1.6f, Angles.LookRotation(-ahead));
        guard.Get<MonsterActivityComponent>()!.Enabled = false;
        guard.SetTargetEntity(Hero);
        Controller.SetTarget(guard);
        Step(10);
        guard.ApplyBuff(BaseGameData.MakeDataId("Exposed"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
        // Both conditions must hold in the same step: the opening is nearly over, and the hero's
        // ordinary blow is still more than 0.2 from landing, so the skill has to wait for it.
        StepUntil(() => guard.FindTimeOpen() < 0.3f && Hero.AttackComponent is HittingComponent { LandsIn: > 0.2f }, "no blow is under way");
        // Exposed was applied last, so it is taken from the end of the list, changed and written
        // back. With 0.05 left it runs out before the blow that is more than 0.2 away, so the
        // press falls inside the opening and the skill starts outside it.
        var ring = guard.Buffs[^1];
        ring.buffRemainsDuration = 0.05f;
        guard.Buffs[^1] = ring;
        Controller.UseHotkey(HotkeyType.Skill, "Strike", default);
        StepUntil(() => Hero.Intent == skill, "it isn't used", 1);
        // Proves that the case was really met: the skill is in use although the guard is no longer
        // open.
        Assert.False(guard.IsOpen);
        StepUntil(() => Hero.Intent is null, "it doesn't land", 2);
        // An index of -1 means that no usage of the skill is on record, so nothing holds back the
        // next strike.
        Assert.Equal((0, -1), (told, Hero.IndexOfSkillUsage(SkillUsageType.Skill, skill.DataId))); // and he may strike once more
    }

    /// <summary>
    /// In each case the hero's target is one guard and the opening is on the other. Holding the
    /// attack must leave the key with the open guard, while pointing at a guard after the opening
    /// must give it to that one.
    /// </summary>
    [Theory]
    [InlineData("Hunter", "PowerShot", "", true)]
    [InlineData("Hunter", "PowerShot", "holds the attack", true)]
    [InlineData("Hunter", "PowerShot", "points at another", false)]
    [InlineData("Guardian", "Strike", "holds the attack", true)]
    [InlineData("Guardian", "Strike", "points at another", false)]
    public void ALitKeyIsForWhoStandsInIt(string className, string id, string deed, bool isForHim)
    {
        PlayAlone(NewCharacter(className, "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var skill = GameInstance.FindSkill(id)!;
        Hero.Skills = [CharacterSkill.Create(skill, 1)];
        var (stand, ahead) = Lane.Find(14, isWide: true); // nothing hides who stands aside
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Controller.FollowCamera!.yRotation = Angles.ToEuler(Angles.LookRotation(ahead)).Y;
        Step(20);
        // The guards stand 35 degrees to either side of the lane, 5 away for the Hunter and 1.6
        // for the others, so both are within reach and neither hides the other.
        var (own, open) = (PutGuard(35), PutGuard(-35));
        Step(5);
        Controller.SetTarget(own);
        Step(10);
        Keyboard.Set(Key.V, deed == "holds the attack");
        open.ApplyBuff(BaseGameData.MakeDataId("OffBalance"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
        Step(3);
        // The target was already this guard. Setting it again after the buff is what counts as
        // pointing, so the order of these steps decides the case.
        if (deed == "points at another")
            Controller.SetTarget(own);
        Step(2);
        Assert.Equal(isForHim, Controller.IsDue(skill));
        var health = open.CurrentHp;
        Controller.UseHotkey(HotkeyType.Skill, id, default);
        StepUntil(() => Hero.Intent == skill, "it isn't used", 2);
        // The target is compared in each step while the skill lasts, not just at its start.
        for (; Hero.Intent is not null; Step())
            Assert.Equal(isForHim ? open : own, Controller.TargetGameEntity); // one sees whom it is for
        Step(5);
        Assert.Equal(isForHim, open.CurrentHp < health);

        BaseMonsterCharacterEntity PutGuard(float aside)
        {
            var way = Vector3.Transform(ahead, Angles.FromEuler(0, aside, 0));
            var guard = Put("CampGuard", stand + way * (className == "Hunter" ? 5 : 1.6f), Angles.LookRotation(-way));
            guard.Get<MonsterActivityComponent>()!.Enabled = false;
            guard.SetTargetEntity(Hero);
            return guard;
        }
    }
}
