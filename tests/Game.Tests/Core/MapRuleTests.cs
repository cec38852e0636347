/*
 * Checks the rules a map sets: who is an enemy of whom, how its switches travel over the network
 * and where a character wakes up. The checks change the shared map and Ann, the hero of the base
 * class, and then ask the map.
 */
using Engine.Net;
using Items;

namespace Core;

public class MapRuleTests : LivingHeroTest
{
    private readonly MapInfo map = Make<MapInfo>("Village");

    [Theory]
    [InlineData(PvpMode.None, 0, 0, false)]
    [InlineData(PvpMode.Pvp, 0, 0, true)]
    [InlineData(PvpMode.Pvp, 4, 0, false)]
    [InlineData(PvpMode.GuildPvp, 0, 0, true)]
    [InlineData(PvpMode.GuildPvp, 0, 7, false)]
    public void PlayersFightWhereTheMapLetsThem(PvpMode mode, int party, int guild, bool isEnemy)
    {
        map.pvpMode = mode;
        // Ann needs a party and a guild of her own, so that 4 or 7 in a case means a friend and 0
        // a stranger.
        Ann.PartyId = 4;
        Ann.GuildId = 7;
        var other = new EntityInfo(EntityTypes.Player, 99, "bob", 0, 0, party, guild, false);
        Assert.Equal((isEnemy, !isEnemy), (map.IsEnemy(Ann, other), map.IsAlly(Ann, other)));
    }

    [Fact]
    public void MonstersAreEnemiesUnlessTheyBelongToAFriend()
    {
        var wolf = new EntityInfo(EntityTypes.Monster, 99, "99", 0, 0, 0, 0, false);
        Assert.True(map.IsEnemy(Ann, wolf));
        Assert.False(map.IsEnemy(Ann, Ann.GetInfo()));
    }

    [Fact]
    public void SwitchesTravelInOrder()
    {
        map.enablePkRules = map.disableDueling = true;
        map.pvpMode = PvpMode.GuildPvp;
        var writer = new NetWriter();
        writer.WriteRecord(map);
        // The switches go first, a byte each, and the mode is last.
        Assert.Equal([1, 0, 1, 0, 3], writer.ToArray());
        // The second byte still sets DisableDealing although the reader ends up broken. The 9
        // isn't taken as a mode, so pvpMode keeps the value it had.
        var reader = new NetReader(new byte[] { 2, 1, 0, 0, 9 });
        map.Deserialize(reader);
        Assert.True(reader.IsBroken);
        Assert.Equal((false, true, PvpMode.GuildPvp), (map.EnablePkRules, map.DisableDealing, map.pvpMode));
    }

    [Fact]
    public void TheFactionChoosesWhereOneWakesUp()
    {
        // Ann isn't one of the Raiders, so this point is passed over and her own RespawnMapName is
        // used.
        map.respawnPointsByCondition = [new WarpPointByCondition { forFaction = Make<Faction>("Raiders"), warpToMapInfo = map }];
        Ann.RespawnMapName = "Home";
        map.GetRespawnPoint(Ann, out _, out var name, out _, out _, out _);
        Assert.Equal("Home", name);
        map.respawnPointsByCondition = [];
    }
}
