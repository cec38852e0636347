namespace Play;

/// <summary>A blow takes a second. What is asked meanwhile isn't lost, and nobody is told a wrong reason.</summary>
public sealed class AskedInBlowTests : Screens.ScreenTest
{
    [Theory]
    [InlineData("builds")]
    [InlineData("orders")]
    [InlineData("asks for a trade")]
    [InlineData("is asked for a trade")]
    [InlineData("opens a stall")]
    public void WhateverHeDoesInHisBlowCounts(string deed)
    {
        Enter();
        EndSafeAreas();
        GoToTheSquare();
        var bob = Bring("Bob");
        bob.Teleport(Hero.EntityTransform.Position + Hero.EntityTransform.Right * 1.5f, Quaternion.Identity, true);
        Hero.NonEquipItems = [Make("Stone", 1), Make("Campfire", 1), Make("Log", 20), Make("Stone", 20)];
        Step(20);
        var (told, isLeftHand) = (new List<UITextKeys>(), false);
        ClientGenericActions.onClientReceiveGameMessage += told.Add;
        Assert.True(Hero.Attack(ref isLeftHand));
        Step(2);
        Assert.False(Hero.CanDoActions());
        Do();
        StepUntil(IsDone, "nothing comes of it");
        ClientGenericActions.onClientReceiveGameMessage -= told.Add;
        Assert.Empty(told);

        void Do()
        {
            switch (deed)
            {
                case "builds":
                    Hero.Building.CallServerConstructBuilding(1, Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 2, default, 0);
                    Hero.NonEquipItems.RemoveAt(0); // what was asked for lies elsewhere by then
                    break;
                case "orders":
                    var byHand = GameInstance.ItemCraftFormulas.Values.First(formula => formula.SourceIds.Contains(Hero.Crafting.SourceId) && formula.ItemCraft.CanCraft(Hero, out _));
                    Hero.CallServerAppendCraftingQueueItem(Hero.ObjectId, byHand.DataId, 1);
                    break;
                case "asks for a trade":
                    Hero.Dealing.CallServerSendDealingRequest(bob.ObjectId);
                    break;
                case "is asked for a trade":
                    bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
                    break;
                default:
                    Hero.Get<PlayerCharacterVendingComponent>()!.CallServerStartVending("Stones", [new StartVendingItem { id = Hero.NonEquipItems[0].id, amount = 1, price = 5 }]);
                    break;
            }
        }

        bool IsDone() => deed switch
        {
            "builds" => Scenes.FindAll<BuildingEntity>().Any(building => building.IsCreator(Hero)),
            "orders" => Hero.Crafting.QueueItems.Count == 1,
            "asks for a trade" => bob.Dealing.DealingCharacter == Hero,
            "is asked for a trade" => Hero.Dealing.DealingCharacter == bob,
            _ => Hero.Get<PlayerCharacterVendingComponent>()!.Data.isStarted,
        };
    }

    private static CharacterItem Make(string id, int amount) => CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(id)], 1, amount);
}
