/*
 * Checks that a quick craft is refused without enough cash, and that the cash, VipExp and bread of
 * a paid one outlast saving, stopping the host and loading.
 */
namespace Play;

public class QuickCraftTests : PlayTest
{
    [Fact]
    public void AHostKeepsWhatWasPaidWithItsCharacter()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        var bread = GameInstance.Items.Values.Single(item => item.Id == "Bread");
        var recipe = new ItemCraft { craftingItem = bread, CashPrice = 30 };
        var had = Hero.CountNonEquipItems(bread.DataId);
        Assert.False(Finish(recipe.QuickCraft(Hero, 1)));

        Hero.UserCash = 100;
        Assert.True(Finish(recipe.QuickCraft(Hero, 2)));
        Assert.False(Finish(recipe.QuickCraft(Hero, 2)));
        // Two loaves at 30 leave 40 of 100 and add 60 VipExp. The third call would need 60 again,
        // so it changes nothing.
        Assert.Equal((40, 60, had + 2), (Hero.UserCash, Hero.VipExp, Hero.CountNonEquipItems(bread.DataId)));

        Manager.Save(null, true, true);
        Step(5);
        Manager.StopHost();
        Step(5);
        PlayAlone(GameInstance.Singleton.SaveSystem.LoadCharacters().Single());
        Assert.Equal((40, 60, had + 2), (Hero.UserCash, Hero.VipExp, Hero.CountNonEquipItems(bread.DataId)));
    }
}
