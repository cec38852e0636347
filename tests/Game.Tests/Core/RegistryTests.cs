/*
 * Checks the tables of GameInstance: how data gets in, what it brings along and what is kept out.
 * It also covers moving old equipment to its present form, the layer masks and the ids that the
 * tables use as keys. Most checks register something through an Add method and then look it up,
 * and those that load or destroy need frames to pass in between.
 */
using Engine.Net;
using Engine.Pictures;

namespace Core;

public class RegistryTests : GameTest
{
    [Fact]
    public void TheFirstOfAnIdStays()
    {
        var (first, second) = (Make<Currency>("GuildCoin"), Make<Currency>("GuildCoin"));
        // A null in the list is skipped. The table keeps the first of two equal ids, while
        // GuildCoin gives the second.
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
        // Follows the references from the vest to its set, the set's bonus and the bonus's skill,
        // which nobody has added by hand.
        GameInstance.PrepareRelatedData();
        Assert.Same(skill, GameInstance.FindSkill("Roar"));
    }

    [Fact]
    public void TheTopmostModelOfATemplateTakesTwoNumbers()
    {
        var template = new GameObject("Tree");
        template.Add<NetworkIdentity>();
        template.Add<GameEntityModel>();
        var entity = template.Add<HarvestableEntity>();
        for (var i = 0; i < 2; i++)
            new GameObject("Branch", template).Add<GameEntityModel>();
        var before = GameEntityModel.GeneratingId;
        GameInstance.AddHarvestableEntities([entity]);
        // The model on the template itself takes two numbers and each of the two branches one: 2 +
        // 1 + 1.
        Assert.Equal(4, GameEntityModel.GeneratingId - before);
    }

    [Fact]
    public void OldEquipmentTakesItsMaterialsFromItsView()
    {
        var (old, shining) = (new Material(), new Material());
        var template = new GameObject("Sword");
        var view = template.Add<ModelView>();
        view.Material = old;
        var entity = template.Add<EquipmentEntity>();
        entity.effects.Add(new() { level = 5, materials = [shining] });
        // The view's material becomes the one for levels below the first effect, so level 1 gets
        // it back after level 5. The empty model in the list has to do no harm.
        GameInstance.MigrateEquipmentEntities([new EquipmentModel { meshPrefab = template }, new()]);
        entity.Level = 5;
        Assert.Same(shining, view.Material);
        entity.Level = 1;
        Assert.Same(old, view.Material);
        // Nothing is left to move the second time.
        Assert.False(entity.MigrateMaterials());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void MonstersThatComeTooLateForTheirMapStayAway(int frames)
    {
        var loading = GameInstance.AddMonster("Wolf");
        Step(frames);
        // Clearing while the monster loads has to make the result void, however many frames the
        // loading has had.
        Game.ClearMapObjects();
        Finish(loading);
        Assert.Empty(GameInstance.MonsterCharacters);
        Assert.Empty(GameInstance.MonsterCharacterEntities);
    }

    [Fact]
    public void ASecondGameInstanceVanishes()
    {
        new GameObject("Another").Add<GameInstance>();
        // The second instance is gone only after a frame.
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
        // -23 is ~(2 + 4 + 16), which leaves out layers 1, 2 and 4. Layer 11 was left out only
        // because of ignoreRaycastLayers, while layer 2, the 4 in the second value, is mixed in
        // even when that list is empty.
        Assert.Equal((-23, 4), (Game.GetTargetLayerMask(), Game.MixWithIgnoreRaycastLayers(0)));
    }

    [Fact]
    public void AnIdThatWasReadNeverChanges()
    {
        var item = new GeneralItem { Name = "Sword" };
        var before = item.DataId;
        // The id has been read by now, so the new name comes too late to change it.
        item.Id = "Axe";
        Assert.Equal((BaseGameData.MakeDataId("Sword"), before), (before, item.DataId));
    }
}
