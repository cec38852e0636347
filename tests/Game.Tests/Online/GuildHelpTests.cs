/*
 * Checks that a map server whose view of a guild's calls for help is outdated still helps where it
 * can. SlowMap opens a gap between reading the calls and using them, and in that gap Eva fills the
 * first call straight through the database. Bob's request then has to pass over that one, help
 * with the second and pay him for a single help.
 */
using Torvane.MMO;

namespace Online;

/// <summary>Members on several maps help at once.</summary>
public sealed class GuildHelpTests : MapServerTest
{
    [Fact]
    public void WhoIsLateWithOneOfThemHelpsWithTheRest()
    {
        // One helper fills a call, so Eva's help closes call 1 while the map still takes it for
        // open.
        GameInstance.Singleton.SocialSystemSetting.MaxPlayerItemHelpCount = 1;
        var (ada, bob, eva) = (MakePlayer("Ada"), MakePlayer("Bob"), MakePlayer("Eva"));
        var id = Run(Database.CreateGuildAsync(new() { GuildName = "Owls", LeaderCharacterId = ada.CharacterId })).Response.GuildData!.id;
        foreach (var member in (LightPlayer[])[bob, eva])
            Run(Database.UpdateCharacterGuildAsync(ada.CharacterId, new() { GuildId = id, GuildRole = 1, SocialCharacterData = new() { id = member.CharacterId } }));
        var calls = Enumerable.Range(1, 2).Select(number => new GuildRequestHelpData
        {
            RequestId = number,
            CharacterId = ada.CharacterId,
            GuildHelpType = GuildHelpType.Build,
            RequestTime = VydData.TimeNow.AddSeconds(-number),
        });
        Run(Database.UpdateGuildHelpAsync(new() { GuildId = id, HelpDatas = [.. calls] }));
        Assert.True(Run(bob.Enter(Map.Server.Port)));

        ((SlowMap)Map).afterReading = async () =>
        {
            var help = await Database.HelpGuildAsync(new() { GuildId = id, CharacterId = eva.CharacterId, RequestIds = [1] });
            Assert.True(help.IsSuccess);
        };
        // The hook has to be set before this, since the map reads the calls in answer to it.
        bob.Character!.CallServerHelpGuildMember();
        Until(() => Coins() > 0, "he doesn't help");
        Assert.Equal([eva.CharacterId, bob.CharacterId],
            Run(Database.ReadGuildHelpAsync(new() { GuildId = id })).Response.HelpDatas.Select(request => Assert.Single(request.PlayerHelpList)));
        // One reward and not two, since just one of the calls took his help.
        Assert.Equal(GameInstance.Singleton.SocialSystemSetting.RequestHelpItemRewardAmount, Coins());

        int Coins() => bob.Character.Currencies.Where(currency => currency.dataId == BaseGameData.MakeDataId("GuildCoin")).Sum(currency => currency.amount);
    }

    protected override MapNetworkManager AddMap(GameObject item) => item.Add<SlowMap>();

    private sealed class SlowMap : MapNetworkManager
    {
        /// <summary>Once, between what it has read and what it makes of it.</summary>
        public Func<Task>? afterReading;

        public override async Task<GuildRequestHelpDatas?> LoadGuildHelpRoutine(int guildId)
        {
            var found = await base.LoadGuildHelpRoutine(guildId);
            // The old value is taken before the field is cleared, so a second reading goes
            // straight through.
            var (after, _) = (afterReading, afterReading = null);
            await (after?.Invoke() ?? Task.CompletedTask);
            return found;
        }
    }
}
