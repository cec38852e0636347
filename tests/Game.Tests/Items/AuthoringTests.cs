/*
 * Checks what happens to a weapon's data before it is played with: Validate moves values from
 * former fields to their present ones, and the bonus methods fill in random bonuses. Both tests
 * work on the same sword field, which is new for each test.
 */
using Engine.Sounds;

namespace Items;

public class AuthoringTests : ItemTest
{
    private readonly WeaponItem sword = new() { Name = "Sword" };

    [Fact]
    public void FormerSoundsAndSkillsFindTheirPlace()
    {
        var (swish, clang, leap) = (new Sound(), new Sound(), Make<Skill>("Leap"));
        (sword.launchClip, sword.launchClips, sword.reloadClip) = (swish, [clang], swish);
        sword.launchClipSettings = [new() { audioClip = clang }];
        sword.increaseSkillLevels = [new() { skill = leap, level = 3 }, new() { level = 5 }];
        Assert.True(sword.Validate());
        // The single launchClip comes last, behind the entry already there and the one from
        // launchClips.
        Assert.Equal([clang, clang, swish], sword.launchClipSettings.Select(entry => entry.audioClip));
        Assert.Equal(swish, sword.ReloadClip!.audioClip);
        // The entry without a skill is dropped, and the plain level 3 becomes an amount that is
        // still 3 at level 9.
        var increase = Assert.Single(sword.IncreaseSkills);
        Assert.Equal((leap, 3), (increase.skill, increase.level.GetAmount(9)));
        // True means that something was moved, so a second run must find nothing to do.
        Assert.False(sword.Validate());
    }

    [Fact]
    public void ToolsGiveUsualBonuses()
    {
        var fire = Make<DamageElement>("Fire");
        sword.SetPhysicalDamageAmount(new() { amount = new(new MinMaxFloat(30, 84)) });
        sword.SetWeaponRandomBonus(2, 2, false, [fire]);
        var damage = Assert.Single(sword.RandomBonus.randomDamageAmounts!);
        // 20 and 56 are two thirds of the sword's 30 and 84.
        Assert.Equal((fire, 20, 56, 60), (damage.damageElement, damage.minAmount.min, damage.maxAmount.min, damage.maxAmount.max));
        Assert.Equal((0, 10), (sword.RandomBonus.randomCharacterStats.maxHpLeechRate, sword.RandomBonus.randomCharacterStats.maxAccuracy));

        // Called on the same sword on purpose: the armor's stats replace the weapon's, so accuracy
        // falls back to 0, while the damage bonus stays.
        sword.SetArmorRandomBonus(3, 1, [fire]);
        Assert.Equal((3, 15), (sword.RandomBonus.maxRandomStatsAmount, sword.RandomBonus.randomArmorAmounts!.Single().maxAmount));
        Assert.Equal((13, 0), (sword.RandomBonus.randomCharacterStats.maxHp, sword.RandomBonus.randomCharacterStats.maxAccuracy));
        Assert.Single(sword.RandomBonus.randomDamageAmounts!);
    }
}
