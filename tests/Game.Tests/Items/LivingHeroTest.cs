namespace Items;

/// <summary>A character that lives on a server.</summary>
public abstract class LivingHeroTest : ItemTest
{
    private readonly Net.VillageManager manager;

    protected LivingHeroTest()
    {
        new GameObject("Main").Add<MainController>();
        manager = new GameObject("Network").Add<Net.VillageManager>();
        manager.networkPort = 0;
        Assert.True(manager.StartServer());
        Ann = new GameObject("Ann").Add<PlayerCharacterEntity>();
        manager.Assets.NetworkSpawn(Ann.Identity);
        var knight = Make<PlayerCharacter>("Knight");
        knight.stats.baseStats.hp = 100;
        GameInstance.AddCharacters([knight]);
        Ann.DataId = knight.DataId;
        Ann.Level = 20;
        Step(1, 0.02); // its totals are made out once a frame
        Ann.CurrentHp = 10;
    }

    protected PlayerCharacterEntity Ann { get; }

    public override void Dispose()
    {
        manager.StopServer();
        base.Dispose();
    }
}
