/*
 * Checks the rules of guilds: what founding one costs, how many requests for help a member may
 * make, and when a request can be collected. SocialSystemSetting holds the limits and GuildData
 * the requests. The tests that use GuildData put their rules into Game first, as it is not handed
 * them directly. Days are passed in, so no test depends on the clock.
 */
namespace Core;

public class GuildRuleTests : Items.ItemTest
{
    private readonly SocialSystemSetting rules = new();

    [Fact]
    public void AFounderPaysWithGoldFirst()
    {
        rules.createGuildRequireItems = [Of(Iron, 3)];
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS, Ask());
        // There is still no iron, yet the answer is now about the currency, so gold is looked at
        // before items. The price is 1000: 1001 suffices and leaves 1.
        Hero.Gold = 999;
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS, Ask());
        Hero.Gold = 1001;
        Carry(Iron, 5);
        Assert.Equal(UITextKeys.NONE, Ask());
        rules.DecreaseCreateGuildResource(Hero);
        Assert.Equal((1, "Iron 2"), (Hero.Gold, Inventory));
    }

    /// <summary>
    /// The tier is an index into the benefits, and a tier past the end gets the last entry, as 5
    /// does here.
    /// </summary>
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
        // Only listed items can be requested, and this id is not among them.
        Assert.Null(guild.RequestItem("Ada", 12345, today));
        var request = guild.RequestItem("Ada", Iron.DataId, today)!;
        guild.RequestItem("Ada", Iron.DataId, today);
        // Two requests a day are allowed, so the third fails and the one for the next day
        // succeeds. Three are then open.
        Assert.Null(guild.RequestItem("Ada", Iron.DataId, today));
        Assert.NotNull(guild.RequestItem("Ada", Iron.DataId, today.AddDays(1)));

        // Tuple members are evaluated from left to right, so the order matters. Ada cannot help
        // herself; Bob could help with all three, but the limit leaves him one reward.
        Assert.Equal((0, 0, 3, 1), (Help("Ada"), Help("Ada"), guild.FindHelpable("Bob").Length, guild.CountRewards("Bob", guild.FindHelpable("Bob"), today)));
        // Bob helps each request once and cannot repeat it. One helper of the two needed is not
        // enough to collect, until Cyd joins in.
        Assert.Equal((3, 0), (Help("Bob"), Help("Bob")));
        Assert.False(guild.Collect("Ada", request.RequestId));
        Help("Cyd");
        Assert.Equal(5, guild.GetRequestedItem(request).amount);
        // Only the member who asked can collect, and only once.
        Assert.Equal((false, true, false),
            (guild.Collect("Bob", request.RequestId), guild.Collect("Ada", request.RequestId), guild.Collect("Ada", request.RequestId)));
        Assert.Equal(((2, 0), (0, 1)), (guild.CountHelp("Cyd", today), guild.CountHelp("Ada", today)));

        // Offers help with every request and counts how many accept it, so each call changes the
        // guild.
        int Help(string member) => guild.RequestHelpDict.Keys.Count(id => guild.Help(member, id));
    }

    /// <summary>
    /// A second building request must wait until the first is completed. The two together use up
    /// the day's limit of 2, which is why the item is refused at the end.
    /// </summary>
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
