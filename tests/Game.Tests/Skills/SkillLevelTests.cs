/*
 * Checks which reason CanLevelUp gives when a skill may not be raised. The constructor makes Ann a
 * Squire whose class knows only Strike and gives her 5 skill points; the tests then change one
 * requirement after another and read the reason through Ask.
 */
using Items;

namespace Skills;

public class SkillLevelTests : LivingHeroTest
{
    private readonly Skill strike = Make<Skill>("Strike");
    private readonly Skill roar = Make<Skill>("Roar");

    public SkillLevelTests()
    {
        strike.maxLevel = 3;
        var squire = Make<PlayerCharacter>("Squire");
        squire.skillLevels = [new SkillLevel { skill = strike }];
        GameInstance.AddCharacters([squire]);
        GameInstance.AddSkills([strike, roar]);
        Ann.DataId = squire.DataId;
        Ann.SkillPoint = 5;
    }

    private UITextKeys Ask(int level)
    {
        strike.CanLevelUp(Ann, level, out var reason);
        return reason;
    }

    [Fact]
    public void EveryLevelHasItsPrice()
    {
        // From levels 0 to 3 the next one asks for character level 10, 16, 22 and 28 and for 0,
        // 100, 200 and 300 gold. At level 3 the character level is complained of before the
        // maximum, which shows only once she is level 30.
        strike.requirement.characterLevel = new IncrementalInt(10, 6);
        strike.requirement.gold = new IncrementalInt(0, 100);
        Assert.Equal(
            [UITextKeys.NONE, UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD, UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL, UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL],
            Enumerable.Range(0, 4).Select(Ask));
        Ann.Level = 30;
        Assert.Equal(UITextKeys.UI_ERROR_SKILL_REACHED_MAX_LEVEL, Ask(3));
        Ann.SkillPoint = 0;
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_SKILL_POINT, Ask(0));
    }

    [Fact]
    public void OtherSkillsComeFirst()
    {
        strike.requirement.skillLevels = [new SkillLevel { skill = roar, level = 2 }];
        Ann.Skills.Add(CharacterSkill.Create(roar, 1));
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_SKILL_LEVELS, Ask(0));
        Ann.Skills[0] = CharacterSkill.Create(roar, 2);
        Assert.Equal(UITextKeys.NONE, Ask(0));
    }

    [Fact]
    public void OnlyTheSkillsOfItsClassCanBeLearnt()
    {
        // Roar is registered with the game but missing from the Squire's list.
        roar.CanLevelUp(Ann, 0, out var reason);
        Assert.Equal(UITextKeys.UI_ERROR_INVALID_CHARACTER_DATA, reason);
    }
}
