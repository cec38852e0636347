namespace Core;

public class GuildRuleTests : Items.ItemTest
{
    private readonly SocialSystemSetting rules = new();

    [Fact]
    public void AFounderPaysWithGoldFirst()
    {
        rules.createGuildRequireItems = [Of(Iron, 3)];
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS, Ask());
        Hero.Gold = 999;
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS, Ask());
        Hero.Gold = 1001;
        Carry(Iron, 5);
        Assert.Equal(UITextKeys.NONE, Ask());
        rules.DecreaseCreateGuildResource(Hero);
        Assert.Equal((1, "Iron 2"), (Hero.Gold, Inventory));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 2)]
    [InlineData(5, 3)]
    public void EachTierAllowsMoreHelp(int tier, int requests)
    {
        rules.guildBenefitDatas = [new() { MaxRequestItem = 1 }, new() { MaxRequestItem = 2 }, new() { MaxRequestItem = 3 }];
        Assert.Equal(requests, rules.GetMaxRequestItem(tier));
    }

    private UITextKeys Ask()
    {
        rules.CanCreateGuild(Hero, out var answer);
        return answer;
    }
}
