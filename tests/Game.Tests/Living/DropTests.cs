namespace Living;

public class DropTests : VillageTest
{
    private ItemDropEntity parcel = null!;

    protected override void Prepare()
    {
        parcel = Assets.Load<GameObject>("Parcel")!.Get<ItemDropEntity>()!;
        Game.itemDropEntityPrefab = parcel;
    }

    [Fact]
    public void OthersWaitForFiveSeconds()
    {
        var bob = EnterPlayer("Bob");
        var (first, second) = (Drop(), Drop());
        Assert.False(first.ProceedPickingUpAtServer(bob, out var message));
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ABLE_TO_LOOT, message);
        Assert.True(first.ProceedPickingUpAtServer(Ann, out _));
        Assert.False(first.ProceedPickingUpAtServer(Ann, out _));
        Step(99);
        Assert.False(second.ProceedPickingUpAtServer(bob, out _));
        Step(3);
        Assert.True(second.ProceedPickingUpAtServer(bob, out _));
        Assert.Equal((2, 2), (Ann.CountNonEquipItems(Fist.DataId), bob.CountNonEquipItems(Fist.DataId)));
    }

    [Theory]
    [InlineData(RewardGivenType.KillMonster, 60)]
    [InlineData(RewardGivenType.PlayerDead, 300)]
    public void ThingsLieThereForAWhile(RewardGivenType type, int seconds)
    {
        var drop = Drop(type);
        Step((seconds - 1) * 2, 0.5);
        Assert.True(drop.Exists());
        Step(4, 0.5);
        Assert.False(drop.Exists());
    }

    private ItemDropEntity Drop(RewardGivenType type = RewardGivenType.KillMonster) =>
        ItemDropEntity.Drop(Wolf, type, CharacterItem.Create(Fist, 1, 2), [Ann.Id])!;
}
