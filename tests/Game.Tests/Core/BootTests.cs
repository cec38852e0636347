namespace Core;

public class BootTests : EngineTest
{
    [Fact]
    public void TheGameStartsWithAllItsData()
    {
        GameInstance.Singleton = null!;
        GameInstance.CurrentState = AppState.InitialGame;
        GameInstance.VipDatas = null;
        Assets.Instantiate("GameInstance");
        for (var i = 0; i < 100 && GameInstance.CurrentState != AppState.Home; i++)
            Step();
        Assert.Equal(AppState.Home, GameInstance.CurrentState);
        Assert.Equal(3, GameInstance.VipDatas?.Length);
        Assert.Equal(["Guardian", "Hunter"], GameInstance.PlayerCharacters.Values.Select(player => player.Id).Order());
        Assert.All(
            Assets.LoadAll<BaseGameData>("data").Where(data => data is BaseItem or BaseSkill or BaseCharacter or Torvane.Attribute or BaseMapInfo),
            data => Assert.Contains(data, GameInstance.AllGameData()));
        Assert.Same(GameInstance.FindSkill("WolfBite"), GameInstance.Characters[BaseGameData.MakeDataId("Wolf_MonsterCharacter")].CacheSkillLevels.Keys.Single());
        Assert.Equal("Food Poisoning", GameInstance.Foodpoisoning.statusEffect?.Title);
    }
}
