namespace Play;

public class CorpseTests : PlayTest
{
    [Fact]
    public void ACorpseIsForItsLootersFirstAndGoesWhenItIsEmpty()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(5);
        Hero.NonEquipItems = [];
        var (log, stone) = (Make("Log", 5), Make("Stone", 2));
        var corpse = ItemsContainerEntity.DropItems(
            GameInstance.Singleton.monsterCorpsePrefab, Hero, RewardGivenType.KillMonster, [log, stone], ["Bo"], 60)!;
        Assert.Equal("Ada's corpse", corpse.Title);
        Hero.CallServerPickupItemFromContainer(corpse.ObjectId, 0, 3);
        Assert.DoesNotContain(Hero.NonEquipItems, item => item.NotEmptySlot());

        Step(110);
        Hero.CallServerPickupItemFromContainer(corpse.ObjectId, 0, 99);
        Hero.CallServerPickupItemFromContainer(corpse.ObjectId, 7, 1);
        Hero.CallServerPickupItemFromContainer(corpse.ObjectId, 0, 3);
        Assert.Equal((3, 2), (Hero.CountNonEquipItems("Log"), corpse.Items[0].amount));
        Hero.CallServerPickupAllItemsFromContainer(corpse.ObjectId);
        Assert.Equal((5, 2), (Hero.CountNonEquipItems("Log"), Hero.CountNonEquipItems("Stone")));
        Step(2);
        Assert.False(corpse.Exists());
    }

    private static CharacterItem Make(string id, int amount) =>
        CharacterItem.Create(GameInstance.Items.Values.Single(item => item.Id == id), 1, amount);
}
