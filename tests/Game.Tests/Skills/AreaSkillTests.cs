/*
 * Casts area skills of the game's assets and watches health and buffs while time is stepped. Learn
 * must register a skill before Use casts it, and the bow skill also needs Take to equip a bow and
 * carry arrows. Ann, the monsters and the clock come from the base class.
 */
namespace Skills;

/// <summary>With the game's own skills.</summary>
public class AreaSkillTests : Control.ControlTest
{
    [Fact]
    public void ArrowsFallOnWhoeverStandsThereForAWhile()
    {
        Ann.Level = 100; // nobody escapes her
        var rain = Learn<SimpleAreaAttackSkill>("ArrowRain");
        Take("HuntingBow", bow => Ann.SetHandItem(false, bow));
        Take("Arrow", Ann.NonEquipItems.Add);
        var (inside, outside) = (SpawnMonster(new Vector3(0, 0, 10), 1000), SpawnMonster(new Vector3(5, 0, 10), 1000));
        // The aim lies 20 units behind the nearer monster, which must still be unhurt after two
        // seconds.
        Use(rain, new Vector3(0, 0, 30));
        Step(20, 0.1);
        Assert.Equal(1000, inside.CurrentHp);
        Ann.Teleport(new Vector3(0, 0, -8), Quaternion.Identity, false); // she has stepped back while she cast it
        Use(rain, new Vector3(0, 0, 10));
        Step(20, 0.1);
        Assert.InRange(inside.CurrentHp, 900, 999);
        // Three more seconds let the rain end; if health then stays the same for another two,
        // nothing falls any more. The monster 5 units to the side keeps its 1000 throughout.
        Step(30, 0.1);
        var left = inside.CurrentHp;
        Step(20, 0.1);
        Assert.Equal((left, 1000), (inside.CurrentHp, outside.CurrentHp));
    }

    /// <summary>Nobody takes the air in which it rains for a wall and runs in.</summary>
    [Fact]
    public void WhoeverStandsInTheRainIsShotAtFromAfar()
    {
        Ann.Level = 100;
        var rain = Learn<SimpleAreaAttackSkill>("ArrowRain");
        Take("HuntingBow", bow => Ann.SetHandItem(false, bow));
        Take("Arrow", Ann.NonEquipItems.Add);
        var wolf = SpawnMonster(new Vector3(0, 0, 10), 5000);
        Use(rain, new Vector3(0, 0, 10));
        Step(2);
        var shots = 0;
        // Counting starts only after the rain was cast, so that the shots are those of the
        // ordinary attack.
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => shots++;
        Controller.SetTarget(wolf);
        Step(20, 0.1);
        Assert.True(shots > 0);
        Near(Vector3.Zero, Ann.EntityTransform.Position, 0.1f);
    }

    [Fact]
    public void HolyGroundProtectsFriendsWhileTheyStandOnIt()
    {
        var shield = Learn<InstantCastAreaBuffSkill>("DivineShield");
        var wolf = SpawnMonster(new Vector3(0, 0, 2), 1000);
        Use(shield, default);
        Step(30, 0.1);
        Assert.Single(Ann.Buffs);
        Assert.Empty(wolf.Buffs);
        // Twenty units away the buff is no longer renewed and must have run out within four
        // seconds.
        Ann.Teleport(new Vector3(20, 0, 0), Quaternion.Identity, false);
        Step(40, 0.1);
        Assert.Empty(Ann.Buffs);
    }

    [Fact]
    public void AWarCryStrengthensItsUser()
    {
        Use(Learn<InstantCastAreaBuffSkill>("WarCry"), default);
        Step(20, 0.1);
        // Two seconds have gone by, so a buff that began at 20 may have about 18 left.
        Assert.InRange(Assert.Single(Ann.Buffs).buffRemainsDuration, 17, 20);
    }

    /// <summary>
    /// The item is registered before a full stack of it is made; the callback decides whether it is
    /// worn or carried.
    /// </summary>
    private static void Take(string name, Action<CharacterItem> take)
    {
        var item = Assets.Load<BaseItem>(name)!;
        GameInstance.AddItems([item]);
        take(CharacterItem.Create(item, 1, item.MaxStack));
        Step(2);
    }

    /// <summary>
    /// The related data and entity templates are prepared again after the skill is added, as they
    /// were built without it. Ann's own skill list is not touched.
    /// </summary>
    private T Learn<T>(string name) where T : BaseSkill
    {
        var skill = Assets.Load<T>(name)!;
        GameInstance.AddSkills([skill]);
        GameInstance.PrepareRelatedData();
        Ann.CurrentGameManager.InitEntityTemplates();
        return skill;
    }

    /// <summary>
    /// Calls ApplySkill without asking CanUse; the target 0 leaves only the aimed position.
    /// </summary>
    private void Use(BaseSkill skill, Vector3 aimed) => skill.ApplySkill(
        Ann, 1, false, CharacterItem.Empty, 0, 0, skill.GetAttackDamages(Ann, 1, false), 0,
        new AimPosition { type = AimPositionType.Position, position = aimed }, null, null);
}
