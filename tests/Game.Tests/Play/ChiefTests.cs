/*
 * Plays the chief's fight in stretches: rising from the throne, charging, throwing fire and
 * falling. FindChief brings Hero to the camp and waits for the chief to spawn. The tests of single
 * skills note his place, clear the beasts and put up a chief of their own with its activity
 * switched off, so that he does just what he is told. The others use the chief of the camp and his
 * guards.
 */
namespace Play;

/// <summary>The chief of the camp: how his fight begins, what wins it, and how it ends.</summary>
public sealed class ChiefTests : PlayTest
{
    public ChiefTests() => PlayAlone(NewCharacter("Guardian", "Ada"));

    /// <summary>Whatever grows or stands around his throne leaves him room to leap.</summary>
    [Fact]
    public void HeRisesAndLeavesTheFirstFightToHisGuards()
    {
        var chief = FindChief();
        // He must be seated before his place is noted, since the hit boxes and the leap are
        // measured from it.
        StepUntil(() => chief.ExtraMovementState == ExtraMovementState.IsCrouching, "he doesn't sit");
        var home = chief.EntityTransform.Position;
        Step();
        Assert.All(chief.HitBoxes, box => Assert.InRange(Vector3.Dot(chief.EntityTransform.Forward, box.Bounds.Centre - home), -1.7f, -1.3f)); // where he is seen
        Hero.Teleport(home + new Vector3(5, 0, 5), Quaternion.Identity, false);
        StepUntil(() => chief.ExtraMovementState == ExtraMovementState.None, "he doesn't care");
        // Hero is healed before every step so that the guards can't end the test, while the chief
        // must not pick a target in any of the 160.
        for (var i = 0; i < 160; i++)
        {
            Hero.CurrentHp = Hero.MaxHp;
            Step();
            Assert.Null(chief.GetTargetEntity());
        }
        // The list is copied first, because the loop removes the entities it was made from.
        foreach (var guard in Scenes.FindAll<BaseMonsterCharacterEntity>().Where(foe => foe != chief && foe.GetTargetEntity() == Hero).ToArray())
            guard.NetworkDestroy();
        StepUntil(() => chief.UsingSkill is HeavyBlow, "he never fights");
        Assert.Equal("WhoDares", chief.UsingSkill!.Name);
        StepUntil(() => chief.UsingSkill is null, "he never lands");
        Assert.InRange(Vector3.Distance(chief.EntityTransform.Position, home), 4, 7);
        // While he sat, the boxes lay about 1.5 behind his own position. Once he has landed, they
        // must be centred on him again, to within 0.1 along the ground.
        Assert.All(chief.HitBoxes, box => Assert.InRange(MapPlane.Along(box.Bounds.Centre - chief.EntityTransform.Position).Length(), 0, 0.1f));
    }

    [Theory]
    [InlineData("throne", "SeesStars")]
    [InlineData("fire", "SeesStars")]
    [InlineData("", "BrieflyOffBalance")]
    public void WhoeverLuresHisHornsIntoSomethingHasHimDazed(string obstacle, string effect)
    {
        var throne = FindChief().EntityTransform.Position;
        EndBeasts();
        Step(5);
        // For the throne he charges inwards, from 7 to 3 along both axes. In the other cases he
        // runs outwards, from 5 to 9, where the throne is not in his way.
        var (from, prey) = obstacle == "throne" ? (throne + new Vector3(7, 0, 7), throne + new Vector3(3, 0, 3)) : (throne + new Vector3(5, 0, 5), throne + new Vector3(9, 0, 9));
        var chief = Put("CampChief", from);
        chief.Get<MonsterActivityComponent>()!.Enabled = false;
        Hero.Teleport(prey, Quaternion.Identity, false);
        Step(5);
        if (obstacle == "fire")
            ((BaseAreaAttackSkill)Find("BurningGround")).ApplySkill(chief, 1, false, CharacterItem.Empty, 0, 0, [], 0, AimPosition.CreatePosition(prey), null, null);
        var charge = (HeavyBlow)Find("HornsFirst");
        // The aim is fixed on the prey's place before Hero leaves it, so the charge goes where he
        // was.
        Assert.True(chief.UseSkill(charge.DataId, false, Hero.ObjectId, charge.Aim(chief, prey)));
        // The cross product with the upward axis is at right angles to the charge, so Hero steps
        // four units aside and not along its path.
        Hero.Teleport(prey + Vector3.Cross(Vector3.UnitY, (prey - from).Normalized()) * 4, Quaternion.Identity, false);
        StepUntil(() => chief.IsStunned, "he isn't open");
        Assert.Contains(chief.Buffs, buff => buff.dataId == BaseGameData.MakeDataId(effect));

        static BaseSkill Find(string name) => GameInstance.Skills[BaseGameData.MakeDataId(name)];
    }

    [Fact]
    public void WhereHisFireHasMissedNobodyStandsForAWhile()
    {
        var stand = FindChief().EntityTransform.Position + new Vector3(6, 0, 6);
        EndBeasts();
        Step(5);
        var chief = Put("CampChief", stand + new Vector3(3, 0, 0));
        chief.Get<MonsterActivityComponent>()!.Enabled = false;
        Hero.Teleport(stand, Quaternion.Identity, false);
        Step(5);
        Assert.True(chief.UseSkill(BaseGameData.MakeDataId("LastFire"), false, Hero.ObjectId, AimPosition.CreatePosition(stand)));
        // He leaves once the throw is aimed, so it has to miss: his health must still be full
        // after it has landed.
        Hero.Teleport(stand + new Vector3(0, 0, 5), Quaternion.Identity, false);
        Hero.CurrentHp = Hero.MaxHp;
        StepUntil(() => chief.UsingSkill is null, "he never throws it");
        Step(40);
        Assert.Equal(Hero.MaxHp, Hero.CurrentHp);
        Hero.Teleport(stand, Quaternion.Identity, false);
        Step(60);
        // Back on the spot, he must lose at least 15 percent of his health to what still burns
        // there.
        Assert.InRange(Hero.CurrentHp, 0, Hero.MaxHp * 0.85f);
    }

    [Fact]
    public void HisFallTakesTheHeartOutOfHisGuardsAndHisHelmetIsHandedOver()
    {
        var chief = FindChief();
        Hero.Teleport(chief.EntityTransform.Position + new Vector3(5, 0, 5), Quaternion.Identity, false);
        BaseMonsterCharacterEntity? guard = null;
        // The guard is kept from inside the condition, because the same one is watched after the
        // chief's death.
        StepUntil(() => (guard = Scenes.FindAll<BaseMonsterCharacterEntity>().FirstOrDefault(foe => foe != chief && foe.GetTargetEntity() == Hero)) is not null, "nobody guards him");
        chief.CurrentHp = 1;
        // With 1 hit point left, a blow of 999 is sure to kill. It is dealt in Hero's name, and he
        // is the one to receive the helmet.
        chief.ApplyDamage(HitBoxPosition.None, Hero.EntityTransform.Position, Hero.GetInfo(), new() { [GameInstance.Singleton.DefaultDamageElement] = new(999, 999) }, null, null, 0, 0);
        Assert.True(chief.IsDead());
        StepUntil(() => Hero.Owns(BaseGameData.MakeDataId("HornedHelmet")), "it isn't handed over");
        StepUntil(() => guard!.ExtraMovementState == ExtraMovementState.IsCrouching, "he stands");
        // Crouching once isn't enough: for 100 steps the guard must neither stand up nor turn on
        // Hero, who is still near.
        for (var i = 0; i < 100; i++)
        {
            Step();
            Assert.Equal((null, ExtraMovementState.IsCrouching), (guard!.GetTargetEntity(), guard.ExtraMovementState));
        }
    }

    /// <summary>
    /// Hero is moved to the camp first, then the wait begins. A chief who is in the scene but not
    /// yet spawned is passed over.
    /// </summary>
    private static BaseMonsterCharacterEntity FindChief()
    {
        Hero.Teleport(new(-36, 13, -40), Quaternion.Identity, false);
        BaseMonsterCharacterEntity? chief = null;
        StepUntil(() => (chief = Scenes.FindAll<BaseMonsterCharacterEntity>().FirstOrDefault(foe => foe.GameObject.Name == "CampChief" && foe.Identity.IsSpawned)) is not null, "there is none");
        return chief!;
    }
}
