/*
 * Tests a leap, a burning ring and a thrown pot by casting them on monsters at chosen distances.
 * Learn registers a skill and Use applies it to an object id or an aimed position, after which the
 * engine is stepped until the effect must show. The last test checks the formula for the speed of
 * a throw by itself.
 */
namespace Skills;

/// <summary>With the skills of the gallery's Firebrand.</summary>
public class FireSkillTests : Control.ControlTest
{
    [Fact]
    public void ALeapEndsBesideTheTargetOrAfterThreeSeconds()
    {
        var leap = Learn<MoveToTargetSkill>("Leap");
        var (near, far) = (SpawnMonster(new Vector3(0, 0, 10), 1000), SpawnMonster(new Vector3(200, 0, 0), 1000));
        Use(leap, near.ObjectId);
        Step(20);
        Assert.InRange(Vector3.Distance(Ann.EntityTransform.Position, near.EntityTransform.Position), 0.5f, 1.5f);
        // Target 0 is nobody, so Ann must stay beside the monster she has just reached.
        Use(leap, 0);
        Step(20);
        Assert.InRange(Vector3.Distance(Ann.EntityTransform.Position, near.EntityTransform.Position), 0.5f, 1.5f);
        // At 200 units the target is too far to be reached in time, so the leap breaks off at 80
        // to 100.
        Use(leap, far.ObjectId);
        Step(70);
        Assert.InRange(Ann.EntityTransform.Position.X, 80, 100);
    }

    [Fact]
    public void TheRingGoesAlongAndSetsFireToWhoeverComesNear()
    {
        var (near, far) = (SpawnMonster(new Vector3(0, 0, 2), 1000), SpawnMonster(new Vector3(20, 0, 0), 1000));
        Use(Learn<BurnAreaAttackSkill>("RingOfFire"), 0);
        Step(30);
        Assert.Contains(near.Buffs, buff => buff.type == BuffType.StatusEffect);
        Assert.Empty(far.Buffs);
        Assert.Single(Ann.Buffs);
        // This puts her 2 units from the far monster; it burns only if the ring has moved with
        // her.
        Ann.Teleport(new Vector3(18, 0, 0), Quaternion.Identity, false);
        Step(30);
        Assert.Contains(far.Buffs, buff => buff.type == BuffType.StatusEffect);
        Step(100);
        Assert.Empty(Scenes.FindAll<BurnAreaDamageEntity>());
        // The spent ring is found only when inactive objects are included: it waits to be used
        // again, and the second cast must wake this same object.
        var waiting = Assert.Single(Scenes.FindAll<BurnAreaDamageEntity>(true));
        // Without this the old fire could pass for that of the second ring.
        far.Buffs.Clear();
        Use(Learn<BurnAreaAttackSkill>("RingOfFire"), 0);
        Assert.Same(waiting, Assert.Single(Scenes.FindAll<BurnAreaDamageEntity>()));
        Step(30);
        Assert.Contains(far.Buffs, buff => buff.type == BuffType.StatusEffect);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(7, false)]
    public void ThePotExplodesWhereItLies(float beside, bool isHurt)
    {
        var pot = Learn<Skill>("FirePot");
        Ann.Level = 100;
        // The test passes at the first throw with the expected outcome. Where harm is expected, a
        // miss costs one of three tries, and the wolf is replaced so that the next starts at 1000.
        for (var i = 0; i < 3; i++) // one may miss
        {
            var wolf = SpawnMonster(new Vector3(beside, 0, 5), 1000);
            Use(pot, 0, new Vector3(0, 0, 5));
            Step(100);
            Assert.DoesNotContain(Scenes.FindAll<BombDamageEntity>(), bomb => bomb.GameObject.ActiveInHierarchy);
            // The comparison with 1000 binds first, so this asks whether being hurt equals isHurt.
            if (wolf.CurrentHp < 1000 == isHurt)
                return;
            wolf.GameObject.Destroy();
        }
        Assert.Fail(isHurt ? "it hurts nobody" : "it hurts from too far");
    }

    /// <summary>
    /// On level ground at 45 degrees the speed is the root of 10 * 9.81, about 9.905. In the second
    /// case no speed will do, which is told by NaN.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 45, 9.905f)]
    [InlineData(10, -1, 0, float.NaN)]
    public void AThrowIsAsFastAsItHasToBe(float distance, float yOffset, float angle, float speed) =>
        Assert.Equal(speed, BombDamageEntity.LaunchSpeed(distance, yOffset, 9.81f, angle * MathF.PI / 180), 0.001f);

    private T Learn<T>(string name) where T : BaseSkill
    {
        var skill = Assets.Load<T>(name)!;
        GameInstance.AddSkills([skill]);
        GameInstance.PrepareRelatedData();
        Ann.CurrentGameManager.InitEntityTemplates();
        return skill;
    }

    /// <summary>
    /// The damages are worked out here for level 1 and handed over; aimed matters to the pot,
    /// target to the leap.
    /// </summary>
    private void Use(BaseSkill skill, uint target, Vector3 aimed = default) => skill.ApplySkill(
        Ann, 1, false, CharacterItem.Empty, 0, 0, skill.GetAttackDamages(Ann, 1, false), target,
        new AimPosition { type = AimPositionType.Position, position = aimed }, null, null);
}
