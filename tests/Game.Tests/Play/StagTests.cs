/*
 * Kills the white stag on its map and checks that it comes back whole. Before the death each of
 * its three glades must be reachable from where the hero stands. Before and after, AssertIsHome
 * demands level 27, full health, a spawn position at one of these glades and the stag itself close
 * by.
 */
using Engine.Space;

namespace Play;

public class StagTests : PlayTest
{
    [Fact]
    public void WhoeverAskedTheWhiteStagFindsItInAnotherGladeTheNextTime()
    {
        var ada = NewCharacter("Guardian", "Ada");
        (ada.CurrentMapName, ada.CurrentPosition) = ("Map01_New_Dawn_MapInfo", new Vector3(365, 21.1f, 461));
        PlayAlone(ada);
        Step(40);
        var stag = FindStag();
        var glades = stag.Get<BossSpawnController>()!.spawnPoints;
        Assert.Equal(3, glades.Length);
        var route = new Route();
        foreach (var glade in glades)
        {
            // The one route object is filled anew for each glade, so its status must be read
            // before the next search.
            Navigation.FindRoute(Hero.EntityTransform.Position, glade.Position, route);
            Assert.True(route.Status == RouteStatus.Complete, $"there is no way to {glade.GameObject.Name}");
        }
        AssertIsHome();

        stag.SetRespawnTime(1);
        stag.CurrentHp = 0;
        stag.ValidateRecovery(Hero.GetInfo());
        // The two waits belong together: unless it is first seen to vanish, the second could be
        // met by a stag that hadn't gone yet.
        StepUntil(() => !stag.GameObject.ActiveInHierarchy, "its body stays", 30);
        StepUntil(() => stag.GameObject.ActiveInHierarchy && !stag.IsDead(), "it doesn't come back", 30);
        Step(20);
        AssertIsHome();

        void AssertIsHome()
        {
            Assert.Equal((27, stag.MaxHp), (stag.Level, stag.CurrentHp));
            Assert.Contains(glades, glade => Vector3.Distance(glade.Position, stag.SpawnPosition) < 0.1f);
            // It may roam a little, so it has to be within 16 m of its spawn position, while that
            // position must match a glade to 0.1 m.
            Assert.True(Vector3.Distance(stag.SpawnPosition, stag.EntityTransform.Position) < 16, $"{stag.EntityTransform.Position}");
        }

        static MonsterCharacterEntity FindStag() =>
            Scenes.FindAll<MonsterCharacterEntity>().Single(monster => monster.CharacterDatabase.Id == "WhiteStag_MonsterCharacter");
    }
}
