/*
 * Follows one player through the whole cluster. The first test registers, walks through a portal
 * to another map's server, signs back in with the old token and enters where she left off. The
 * second kills the central part of the cluster while a map goes on, and checks that what happened
 * meanwhile is still there after a restart. Both rely on Enter leaving the central server, so
 * coming back needs a new connection.
 */
using Engine.Net;
using Torvane.MMO;

namespace Online;

public sealed class OnlineTests : OnlineTest
{
    [Fact]
    public void SomebodyRegistersPlaysAndComesBack()
    {
        Register();
        Change(character => character.CurrentPosition = new Vec3(51, 11.6f, -18)); // beside the portal
        Enter();
        Assert.Equal(("Ada", "Map00_Zerezo_Country_Side_MapInfo", false), (Hero.CharacterName, Hero.CurrentMapName, Client.IsConnectedToCentralServer()));
        var gold = Hero.Gold;

        // The hero's entity goes away when the map changes, so the condition and the walking order
        // fetch it anew at each step and bear its absence.
        StepUntil(() => GameInstance.PlayingCharacterEntity is { } hero && hero.Exists() && hero.CurrentMapName == "Map01_New_Dawn_MapInfo",
            "nobody came out of the portal", 180, () =>
        {
            // The order is repeated until the map changes; a single one could be given before the
            // portal's entity has arrived.
            if (GameInstance.PlayingCharacterEntity is { } hero && hero.Exists() && Scenes.FindAll<WarpPortalEntity>().FirstOrDefault() is { } portal)
                hero.PointClickMovement(portal.EntityTransform.Position);
        });
        Assert.Equal(("Ada", gold), (Hero.CharacterName, Hero.Gold));

        Client.StopMapClient();
        StepUntil(Client.IsConnectedToCentralServer, "the central server is gone");
        // The token from the first sign-in must still be good after the time spent on maps.
        Assert.Equal(UITextKeys.NONE, Ask<ResponseValidateAccessTokenMessage>(callback =>
            Client.RequestValidateAccessToken(GameInstance.UserId!, GameInstance.UserToken!, callback)).Response.message);
        Enter();
        Assert.Equal("Map01_New_Dawn_MapInfo", Hero.CurrentMapName);
        Assert.Empty(Cluster.Complaints);
        Assert.Contains(Cluster.News, line => line.Contains("ready: players start ./play --central "));
        Assert.Single(Cluster.News, line => line.EndsWith("Ada has come; players here: 1")); // wherever she goes then
    }

    [Fact]
    public void PlayGoesOnWithoutTheRestOfTheCluster()
    {
        Client.useWebSocket = true; // the other test comes by UDP
        Register();
        Enter();
        Cluster.Kill();
        // Remembers the id of this very sword, since ids tell one item from another of its kind.
        var sword = Hero.EquipWeapons.rightHand.id;
        GameInstance.ClientInventoryHandlers!.RequestUnEquipWeapon(new() { nonEquipIndex = -1 }, null);
        // Only the map's server can change this, so it shows that the map still answers without
        // the others.
        StepUntil(() => Hero.EquipWeapons.rightHand.id != sword, "the map doesn't answer any more");
        Cluster.Restart();
        Client.StopMapClient();
        Connect();
        // Made-up credentials must be refused with an error. Getting that answer, and not a
        // timeout, shows that the restarted server can judge a token again.
        StepUntil(() => Ask<ResponseValidateAccessTokenMessage>(callback =>
            Client.RequestValidateAccessToken("user", "none", callback)).Code == ResponseCode.Error, "the central server doesn't answer");
        Ask<ResponseUserLoginMessage>(callback => Client.RequestUserLogin("ada", "secret", callback));
        Enter();
        // The sword was taken off while the cluster was down, so finding it in the bag shows that
        // the change was kept.
        Assert.Contains(Hero.NonEquipItems, item => item.id == sword);
        // Also the map that the first process had started has ended by then.
        Assert.EndsWith("stopped, everything is kept", Cluster.Stop());
    }
}
