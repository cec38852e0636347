/*
 * Checks the figures that the rules give for hp gained and lost per second, for rising again, and
 * for weight and slots. Each test first sets the stats of a character, so that the expected number
 * follows from a few round values.
 */
namespace Rules;

public class UpkeepTests : FightTest
{
    [Theory]
    [InlineData(100, 100, 0, 7.5f, 0)]
    [InlineData(100, 100, 10, 13.75f, 0)]
    [InlineData(39, 100, 0, 0, 50)]
    [InlineData(39, 39, 0, 0, 100)]
    public void HungerAndThirstTakeTheirToll(int food, int water, float regeneration, float gain, float loss)
    {
        // Being low on food or on water costs 50 hp a second each, a twentieth of the 1000 set
        // here, so both together cost 100. The gain stops altogether as soon as one of them is
        // low.
        Be(Ann, new() { hp = 1000, hpRecovery = 10, regenHP = regeneration });
        (Ann.CurrentFood, Ann.CurrentWater) = (food, water);
        Assert.Equal((gain, loss), (Rule.GetRecoveryHpPerSeconds(Ann), Rule.GetDecreasingHpPerSeconds(Ann)));
        Assert.Equal(0, Rule.GetDecreasingHpPerSeconds(Wolf));
    }

    /// <summary>Or whoever has learned to answer marks would be in no danger at all.</summary>
    [Theory]
    [InlineData(3, 7.5f)]
    [InlineData(4, 2.8125f)]
    public void InAFightLifeHardlyReturnsByItself(int level, float gain)
    {
        Be(Ann, new() { hp = 1000, hpRecovery = 10 });
        (Ann.Level, Ann.CurrentFood) = (level, 100);
        // From level 4 a defence just noted leaves 0.375 of the gain: 7.5 * 0.375 = 2.8125. At
        // level 3 it stays whole.
        Ann.HuntersTurn.NoteDefence(isFromAfar: false);
        Assert.Equal(gain, Rule.GetRecoveryHpPerSeconds(Ann));
    }

    [Fact]
    public void WhoRisesIsHalfWell()
    {
        // The odd maximum shows the rounding: half of 999 is 499.5, and 500 is expected.
        Be(Ann, new() { hp = 999, mp = 10, food = 100 });
        Rule.OnCharacterRespawn(Ann);
        Assert.Equal((500, 5, 50), (Ann.CurrentHp, Ann.CurrentMp, Ann.CurrentFood));
    }

    [Fact]
    public void OnlyWeaponsInHandWeigh()
    {
        var sword = Add(new WeaponItem { Name = "Sword", weight = 4 });
        Iron.weight = 0.5f;
        Hero.SelectableWeaponSets.Add(new() { rightHand = CharacterItem.Create(sword) });
        Hero.SelectableWeaponSets.Add(new() { rightHand = CharacterItem.Create(sword) });
        // Of two equal sets only one sword counts: 4 + 3 * 0.5 = 5.5. The single slot is that of
        // the iron.
        Carry(Iron, 3);
        Assert.Equal((5.5f, 1), (Rule.GetTotalWeight(Hero, default), Rule.GetTotalSlot(Hero, default)));
        Game.baseSlotLimit = 20;
        // 20 + 10.7 is cut down to 30, not rounded to 31.
        Assert.Equal(30, Rule.GetLimitSlot(Hero, new() { slotLimit = 10.7f }));
    }
}
