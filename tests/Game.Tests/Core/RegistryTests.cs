namespace Core;

public class RegistryTests : GameTest
{
    [Fact]
    public void TheFirstOfAnIdStays()
    {
        var (first, second) = (Make<Currency>("GuildCoin"), Make<Currency>("GuildCoin"));
        GameInstance.AddCurrencies([first, second, null]);
        Assert.Same(first, GameInstance.Currencies[BaseGameData.MakeDataId("GuildCoin")]);
        Assert.Same(second, GameInstance.GuildCoin);
    }

    [Fact]
    public void DataRegistersWhatItRefersTo()
    {
        var set = Make<EquipmentSet>("Leather");
        var skill = Make<Skill>("Roar");
        set.effects = [new EquipmentBonus { skills = [new SkillLevel { skill = skill, level = 1 }] }];
        GameInstance.AddItems([new ArmorItem { Name = "Vest", equipmentSet = set }]);
        GameInstance.PrepareRelatedData();
        Assert.Same(skill, GameInstance.FindSkill("Roar"));
    }

    [Fact]
    public void ASecondGameInstanceVanishes()
    {
        new GameObject("Another").Add<GameInstance>();
        Step();
        Assert.True(Game == GameInstance.Singleton);
        Assert.True(Scenes.FindAll<GameInstance>() is [_]);
    }

    [Fact]
    public void LayersAreMasked()
    {
        Assert.Equal(~(1 << 1 | 1 << 2 | 1 << 4 | 1 << 11), Game.GetTargetLayerMask());
        Assert.Equal(~(1 << 1 | 1 << 2 | 1 << 4 | 1 << 9 | 1 << 14 | 1 << 17 | 1 << 18 | 1 << 19 | 1 << 20), Game.GetBuildLayerMask());
        Assert.False(Game.IsDamageableLayer(19));
        Game.ignoreRaycastLayers = [];
        Assert.Equal((-23, 4), (Game.GetTargetLayerMask(), Game.MixWithIgnoreRaycastLayers(0)));
    }

    [Fact]
    public void AnIdThatWasReadNeverChanges()
    {
        var item = new GeneralItem { Name = "Sword" };
        var before = item.DataId;
        item.Id = "Axe";
        Assert.Equal((BaseGameData.MakeDataId("Sword"), before), (before, item.DataId));
    }
}
