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

    [Fact]
    public void WhatEnoughMembersHelpWithIsFetchedOnce()
    {
        (rules.RequestItemHelpCountToSuccess, rules.MaxPlayerItemHelpCount) = (2, 3);
        rules.guildBenefitDatas = [new() { MaxRequestItem = 2, LimitedHelpReward = 1, requestableItems = [Of(Iron, 5)] }];
        Game.socialSystemSetting = rules;
        var guild = new GuildData();
        var today = new DateTime(2030, 1, 2);
        Assert.Null(guild.RequestItem("Ada", 12345, today));
        var request = guild.RequestItem("Ada", Iron.DataId, today)!;
        guild.RequestItem("Ada", Iron.DataId, today);
        Assert.Null(guild.RequestItem("Ada", Iron.DataId, today));
        Assert.NotNull(guild.RequestItem("Ada", Iron.DataId, today.AddDays(1)));

        Assert.False(guild.Help("Ada").Count > 0);
        Assert.Equal(3, guild.Help("Bob").Count);
        Assert.Empty(guild.Help("Bob"));
        Assert.Null(guild.CollectItem("Ada", request.RequestId).item);
        guild.Help("Cyd");
        Assert.Null(guild.CollectItem("Bob", request.RequestId).item);
        Assert.Equal(5, guild.CollectItem("Ada", request.RequestId).amount);
        Assert.Null(guild.CollectItem("Ada", request.RequestId).item);
        Assert.Equal(((2, 0), (0, 1)), (guild.CountHelp("Cyd", today), guild.CountHelp("Ada", today)));
    }

    [Fact]
    public void BuildersAskForHelpOnceAtATimeAndWithinTheSameLimit()
    {
        rules.guildBenefitDatas = [new() { MaxRequestItem = 2, requestableItems = [Of(Iron, 5)] }];
        Game.socialSystemSetting = rules;
        var guild = new GuildData();
        var today = new DateTime(2030, 1, 2);
        var request = guild.RequestBuild("Ada", today)!;
        Assert.Null(guild.RequestBuild("Ada", today));
        request.IsCompleted = true;
        Assert.NotNull(guild.RequestBuild("Ada", today));
        Assert.Null(guild.RequestItem("Ada", Iron.DataId, today));
    }

    private UITextKeys Ask()
    {
        rules.CanCreateGuild(Hero, out var answer);
        return answer;
    }
}
