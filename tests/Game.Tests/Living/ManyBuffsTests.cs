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
    public void Buffs_that_come_together_are_shown_once()
    {
        var model = new GameObject("model", Ann.GameObject).Add<CountingModel>();
        Ann.ModelManager.SwitchTpsModel(model);
        var before = model.Times;
        for (var i = 0; i < 100; i++)
            Ann.Buffs.Add(new CharacterBuff { id = $"{i}", level = 1, buffRemainsDuration = 100 });
        Step();
        Assert.Equal((before + 1, 100), (model.Times, model.Buffs!.Count));
    }
}
