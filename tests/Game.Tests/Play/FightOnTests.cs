/*
 * Puts a hunter before two camp guards and checks what they and his controls decide. The first
 * test repeats a round of 100 steps four times, in which he attacks and is set down elsewhere, and
 * asks after each step whether both guards still have him as their target. The second holds the
 * guards still and asks the controller whether a skill is due. Both begin with Enter, which makes
 * the hero that OnGround needs.
 */
using Engine.Devices;
using Engine.Space;

namespace Play;

/// <summary>Two foes, and an archer who shoots at one of them and rolls away, as he is told to.</summary>
public sealed class FightOnTests : PlayTest
{
    private static BrevantCharacterController Controller => (BrevantCharacterController)BasePlayerCharacterController.Singleton!;

    /// <summary>Also if only his mate has been hurt, or he has got over the border himself.</summary>
    [Fact]
    public void NobodyTurnsHisBackOnWhoRollsIntoASafeAreaForAMoment()
    {
        var place = Enter(new(38, 0, 12));
        var way = new Vector3(0, 0, -7);
        var foes = Array.ConvertAll(new[] { -1, 1 }, side => Release("CampGuard", OnGround(place + way + new Vector3(side, 0, 0))));
        var (hasRolledIn, isHurt) = (false, false);
        Keyboard.Set(Key.V, true);
        for (var i = 0; i < 400; i++)
        {
            (Hero.CurrentHp, Hero.CurrentStamina) = (Hero.MaxHp, Hero.MaxStamina);
            // Each step begins with at least a third of their health, so that the fight lasts
            // through all rounds, yet a wounded guard stays below his maximum and isHurt can tell.
            Array.ForEach(foes, foe => foe.CurrentHp = Math.Max(foe.CurrentHp, foe.MaxHp / 3));
            if (i % 100 == 0)
                Hero.Teleport(place, Angles.LookRotation(way), false);
            else if (i % 100 == 5)
                Controller.SetTarget(foes[0], TargetActionType.Attack, true);
            else if (i % 100 == 80)
                Hero.Teleport(OnGround(place + new Vector3(0, 0, 4)), Quaternion.Identity, false);
            // This is also step 80 of the third round: the hero has just been set down 4 metres
            // back, and the first guard now follows him to 2.
            if (i == 280)
            {
                foes[0].Teleport(OnGround(place + new Vector3(-1, 0, 2)), Quaternion.Identity, false);
                foes[0].SetTargetEntity(Hero);
            }
            Step();
            hasRolledIn |= Hero.IsInSafeArea;
            isHurt |= foes[0].CurrentHp < foes[0].MaxHp;
            // The step number stands on both sides so that a failure tells when it happened.
            Assert.Equal((i, true, true), (i, foes[0].GetTargetEntity() == Hero, foes[1].GetTargetEntity() == Hero));
        }
        Keyboard.Set(Key.V, false);
        Assert.Equal((true, true), (hasRolledIn, isHurt));
    }

    /// <summary>The other would take the arrow.</summary>
    [Fact]
    public void NoKeyIsLitForWhoeverChargesFromBehindAnother()
    {
        Enter(new(83, 0, 34));
        var (stand, ahead) = Lane.Find(20, true);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        // Both stand in one line, 5 and 9 metres ahead, so the nearer guard covers the one who is
        // about to charge.
        var foes = new[] { 5, 9 }.Select(away => Put("CampGuard", stand + ahead * away, Angles.LookRotation(-ahead))).ToArray();
        foreach (var foe in foes)
        {
            foe.Get<MonsterActivityComponent>()!.Enabled = false;
            foe.SetTargetEntity(Hero);
        }
        Step(10);
        Controller.SetTarget(foes[0], TargetActionType.Attack, true);
        var push = GameInstance.FindSkill("ShieldPush")!;
        Assert.True(foes[1].UseSkill(push.DataId, false, Hero.ObjectId, AimPosition.CreatePosition(Hero.EntityTransform.Position)));
        Step(2);
        var shot = GameInstance.FindSkill("LegShot")!;
        Assert.False(Controller.IsDue(shot));
        // The test changes nothing else between the two checks: with the nearer guard 3 metres
        // aside, the way to the charging one is open.
        foes[0].Teleport(foes[0].EntityTransform.Position + Hero.EntityTransform.Right * 3, Quaternion.Identity, false);
        Step(2);
        Assert.True(Controller.IsDue(shot));
    }

    /// <summary>
    /// Ends the beasts but not the safe areas, as the first test needs one. The skills are
    /// replaced, not added to, so he has just these two. The place comes back at the height of the
    /// ground.
    /// </summary>
    private Vector3 Enter(Vector3 place)
    {
        PlayAlone(NewCharacter("Hunter", "Ada"));
        TakeControls();
        EndBeasts();
        Hero.Level = 5;
        Hero.Skills = [.. new[] { "LegShot", "DodgeRoll" }.Select(id => CharacterSkill.Create(GameInstance.FindSkill(id)!, 1))];
        place = OnGround(place);
        Hero.Teleport(place, Quaternion.Identity, false);
        Step(20);
        return place;
    }

    /// <summary>
    /// The height of the given place is ignored, as the search begins at 40. It goes through Hero,
    /// so PlayAlone must have run before.
    /// </summary>
    private static Vector3 OnGround(Vector3 place) =>
        Hero.FindGroundedPosition(place with { Y = 40 }, 80, out var ground) ? ground : throw new InvalidOperationException($"no ground at {place}");
}
