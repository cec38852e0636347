/*
 * Covers what guilds, parties and home skills work out for themselves: roles and leaders,
 * experience and skills, the order of members, calls for help and building costs. The constructor
 * makes a fresh guild for each test, led by a, with the roles of a default SocialSystemSetting.
 * The tests change members and skills through the group's own methods and read the result back.
 * Online answers who is online where the order depends on it.
 */
namespace Records;

public class SocialTests : RecordTest
{
    private readonly GuildData guild;

    public SocialTests()
    {
        // Must come before the guild, whose constructor is handed the roles of this setting.
        Game.socialSystemSetting = new SocialSystemSetting();
        guild = new GuildData(1, "Wolves", "a", Game.SocialSystemSetting.GuildMemberRoles);
    }

    [Fact]
    public void Only_the_leader_has_the_first_role()
    {
        guild.AddMember(new SocialCharacterData { id = "b" }, 2);
        guild.AddMember(new SocialCharacterData { id = "c" });
        // Neither call takes effect: the leader stays at 0, and 0 isn't given to anyone else this
        // way. c joined without a role and so has the lowest, 5.
        guild.SetMemberRole("a", 9);
        guild.SetMemberRole("c", 0);
        Assert.Equal((0, 2, 5), (guild.GetMemberRole("a"), guild.GetMemberRole("b"), guild.GetMemberRole("c")));
        Assert.Equal((true, false, false), (guild.CanKick("a"), guild.CanKick("b"), guild.CanKick("nobody")));

        // Someone who isn't a member can't lead. When b takes over, a drops to the lowest role.
        guild.SetLeader("nobody");
        guild.SetLeader("b");
        Assert.Equal(("b", 0, 5), (guild.leaderId, guild.GetMemberRole("b"), guild.GetMemberRole("a")));
        guild.AddMember(new SocialCharacterData { id = "a" }, 2);
        guild.AddMember(new SocialCharacterData { id = "a" });
        Assert.Equal(5, guild.GetMemberRole("a"));
    }

    [Fact]
    public void Without_roles_there_are_a_master_and_members()
    {
        var bare = new GuildData();
        Assert.Equal(("Master", "Member", 1), (bare.GetRole(0).roleName, bare.GetRole(3).roleName, bare.LowestMemberRole));
    }

    [Fact]
    public void Experience_carries_over_levels_until_the_last()
    {
        // 350 - 100 leaves 250 at level 2, 250 - 200 leaves 50 at level 3, with one skill point a
        // level. The list has no further step, so 1000 more pile up to 1050 and the answer is
        // false.
        Assert.True(guild.IncreaseGuildExp([100, 200], 350));
        Assert.Equal((3, 50, 2), (guild.level, guild.exp, guild.skillPoint));
        Assert.False(guild.IncreaseGuildExp([100, 200], 1000));
        Assert.Equal(1050, guild.exp);
        Assert.Equal([1, 1, 2], new[] { 1, 10, 11 }.Select(level => new GuildData { level = level }.Tier));
    }

    [Fact]
    public void What_the_guild_learned_counts_at_once()
    {
        var hall = Make<GuildSkill>("Hall");
        hall.increaseMaxMember = new IncrementalInt { baseAmount = 5, amountIncreaseEachLevel = 1 };
        GameInstance.GuildSkills.Add(hall.DataId, hall);
        // Asked before the skill is learnt, so a remembered 50 would show below. Level 1 adds 5
        // and level 2 adds 5 + 1, making 55 and 56. AddSkillLevel takes a point even from 0, hence
        // the -1.
        Assert.Equal(50, guild.MaxMember());
        guild.AddSkillLevel(hall.DataId);
        Assert.Equal((55, true, -1), (guild.MaxMember(), guild.IsSkillReachedMaxLevel(hall.DataId), guild.skillPoint));
        guild.SetSkillLevel(hall.DataId, 2);
        Assert.Equal(56, guild.MaxMember());
    }

    [Fact]
    public void Who_is_online_comes_first_after_the_leader()
    {
        GameInstance.ClientOnlineCharacterHandlers = new Online("c", "d");
        foreach (var id in new[] { "b", "c", "d" })
            guild.AddMember(new SocialCharacterData { id = id });
        guild.GetSortedMembers(out var members, out var roles);
        Assert.Equal(["a", "c", "d", "b"], members.Select(member => member.id));
        Assert.Equal([0, 5, 5, 5], roles);
        guild.RemoveMember("a");
        guild.GetSortedMembers(out members, out _);
        Assert.Equal(["c", "d", "b"], members.Select(member => member.id));

        var party = new PartyData(1, false, false, "a");
        party.AddMember(new SocialCharacterData { id = "b" });
        party.RemoveMember("a");
        party.GetSortedMembers(out members);
        Assert.Null(Assert.Single(members).id);
        // The handler is static, so it's cleared for whoever comes next.
        GameInstance.ClientOnlineCharacterHandlers = null;
    }

    [Fact]
    public void A_second_joining_keeps_what_was_known()
    {
        var party = new PartyData(7, true, false, "a");
        party.UpdateMember(new SocialCharacterData { id = "a", currentHp = 9 });
        // UpdateMember adds nobody, so b stays out. The message below raises a's level to 2 but
        // leaves currentHp at 9, and one for group 8 is refused.
        party.UpdateMember(new SocialCharacterData { id = "b" });
        Assert.True(party.UpdateSocialGroupMember(new() { socialId = 7, character = new() { id = "a", level = 2, currentHp = 1 } }));
        Assert.False(party.UpdateSocialGroupMember(new() { socialId = 8, character = new() { id = "c" } }));
        Assert.Equal((1, 2, 9), (party.CountMember(), party.GetLeader().level, party.GetLeader().currentHp));
    }

    [Fact]
    public void Help_is_for_others_and_only_so_many()
    {
        Game.SocialSystemSetting.MaxPlayerItemHelpCount = 2;
        var request = new GuildRequestHelpData { CharacterId = "a", IsFulfilled = true };
        guild.RequestHelpDict.Add(1, request);
        guild.RequestHelpDict.Add(2, new GuildRequestHelpData { CharacterId = "a", IsCompleted = true, PlayerHelpList = { "x", "y" } });
        // Nobody helps himself, so there is nothing for a. The second request is completed and no
        // longer counts. Once b has helped with the first, one of its two places is left for c.
        Assert.Equal((false, true), (guild.HasRequestHelp("a"), guild.HasRequestHelp("b")));
        Assert.Equal([request], guild.GetRequestHelpData("a", true));
        request.PlayerHelpList.Add("b");
        Assert.Equal((false, true), (guild.HasRequestHelp("b"), guild.HasRequestHelp("c")));
    }

    [Fact]
    public void A_home_takes_time_and_cash_for_each_level()
    {
        var home = Make<HomeSkill>("Home");
        home.buildRequirementEachLevels = [new BuildRequirementData { BuildDuration = 60, Cash = 5 }];
        // The level is an index into the requirements; outside them, below as well as above, cost
        // and time are 0.
        Assert.Equal((5, 0, 0, 0), (home.GetBuildCash(0), home.GetBuildCash(1), home.GetBuildCash(-1), home.GetBuildCompletedTime(1)));
        // 60 seconds are 600,000,000 ticks. The clock is read again after the call, which makes
        // the difference smaller, and 0.1 seconds are allowed for that.
        Assert.InRange(home.GetBuildCompletedTime(0) - Time.EventNow.Ticks, 599_000_000, 600_000_000);
    }

    private sealed class Online(params string[] ids) : DefaultClientOnlineCharacterHandlers, IClientOnlineCharacterHandlers
    {
        /// <summary>
        /// Naming the interface again on the class makes calls through it reach this method,
        /// although new merely hides the one of the base.
        /// </summary>
        public new bool IsCharacterOnline(string characterId) => ids.Contains(characterId);
    }
}
