/*
 * Checks that a draining buff takes its full amount before it ends, and that many buffs added
 * between two steps reach the character's model in one update, which CountingModel counts.
 */
namespace Living;

public sealed class ManyBuffsTests : VillageTest
{
    private sealed class CountingModel : PlayableCharacterModel
    {
        public int Times { get; private set; }

        public override void SetBuffs(IList<CharacterBuff>? buffs)
        {
            Times++;
            base.SetBuffs(buffs);
        }
    }

    [Fact]
    public void What_a_buff_takes_is_taken_to_the_end()
    {
        Ann.GetDatabase()!.stats.baseStats = new() { hp = 1000, food = 1000, water = 1000 };
        Ann.ForceMakeCaches();
        (Ann.CurrentFood, Ann.CurrentWater) = (1000, 1000);
        var thirst = new StatusEffect { Name = "Thirst" };
        thirst.buff = new Buff { duration = new() { baseAmount = 2.5f }, recoveryWater = new() { baseAmount = -100 } };
        GameInstance.AddStatusEffects([thirst]);
        Ann.ApplyBuff(thirst.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
        // Four seconds in steps of 0.1 outlast the buff.
        Step(40, 0.1);
        Assert.Empty(Ann.Buffs);
        // 100 a second for 2.5 seconds leaves 750 of 1000. Losing the last half second would leave
        // 800; the lower bound leaves room for ordinary thirst.
        Assert.InRange(Ann.CurrentWater, 700, 755);
        Assert.InRange(Ann.CurrentFood, 950, 1000);
    }

    [Fact]
    public void Buffs_that_come_together_are_shown_once()
    {
        var model = new GameObject("model", Ann.GameObject).Add<CountingModel>();
        Ann.ModelManager.SwitchTpsModel(model);
        var before = model.Times;
        for (var i = 0; i < 100; i++)
            Ann.Buffs.Add(new CharacterBuff { id = $"{i}", level = 1, buffRemainsDuration = 100 });
        Step();
        // One call has to carry all hundred buffs.
        Assert.Equal((before + 1, 100), (model.Times, model.Buffs!.Count));
    }
}
