/*
 * Registers the prefabs that may be spawned over the network and takes in what a loaded scene
 * contains. InitEntityTemplates handles the game's own prefabs and then lets the components add
 * theirs. RegisterEntities belongs to each scene: a pure client calls it when the scene has
 * loaded, a server from SpawnEntities before anything is spawned.
 */
namespace Torvane;

// What the server may show its clients. Both sides register the same.
public abstract partial class BaseGameNetworkManager
{
    public virtual void InitEntityTemplates()
    {
        var game = GameInstance.Singleton;
        Assets.offlineScene = game.HomeSceneName;
        RegisterTemplate(game.itemDropEntityPrefab);
        RegisterTemplate(game.expDropEntityPrefab);
        RegisterTemplate(game.goldDropEntityPrefab);
        RegisterTemplate(game.currencyDropEntityPrefab);
        RegisterTemplate(game.warpPortalEntityPrefab);
        RegisterTemplate(game.playerCorpsePrefab);
        RegisterTemplate(game.monsterCorpsePrefab);
        RegisterTemplates(GameInstance.CharacterEntities.Values);
        RegisterTemplates(GameInstance.VehicleEntities.Values);
        RegisterTemplates(GameInstance.WarpPortalEntities.Values);
        RegisterTemplates(GameInstance.NpcEntities.Values);
        RegisterTemplates(GameInstance.BuildingEntities.Values);
        // These are network identities already, so they go to Assets directly, without the check
        // in RegisterTemplate.
        foreach (var identity in GameInstance.OtherNetworkObjectPrefabs.Values)
            Assets.RegisterPrefab(identity);
        this.InvokeInstanceDevExtMethods("InitEntityTemplates");
        foreach (var component in ManagerComponents)
            component.InitEntityTemplates(this);
    }

    /// <summary>What the loaded scene brings along.</summary>
    public void RegisterEntities()
    {
        foreach (var area in Scenes.FindAll<GameArea>())
            area.RegisterTemplates();
        // One search serves the three lists below; each picks out its own kind and passes over the
        // rest.
        var entities = Scenes.FindAll<BaseGameEntity>();
        GameInstance.AddCharacterEntities(entities.OfType<BaseMonsterCharacterEntity>());
        GameInstance.AddHarvestableEntities(entities.OfType<HarvestableEntity>());
        GameInstance.AddItemDropEntities(entities.OfType<ItemDropEntity>());
        // The pools are emptied and built anew for each scene. A host counts as a client here and
        // keeps its effects.
        PoolSystem.Clear();
        foreach (var template in GameInstance.PoolingObjectPrefabs)
        {
            // Nobody looks at a server.
            if (IsClient || template is not (GameEffect or ProjectileEffect))
                PoolSystem.InitPool(template, true);
        }
    }

    private void RegisterTemplates(IEnumerable<BaseGameEntity> templates)
    {
        foreach (var template in templates)
            RegisterTemplate(template);
    }

    /// <summary>
    /// A template that isn't set is passed over, so a game can do without, say, a corpse prefab.
    /// </summary>
    private void RegisterTemplate(BaseGameEntity? template)
    {
        if (template.Exists())
            Assets.RegisterPrefab(template.Identity);
    }
}
