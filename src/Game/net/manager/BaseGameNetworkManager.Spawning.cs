/*
 * Fills a freshly loaded map on the server and then opens it to players. SpawnEntities waits until
 * the map is ready and shown, registers the scene's entities, and spawns portals, NPCs, monsters,
 * harvestables and item drops in that order. The two ready flags, the table of states and the
 * token source belong to one scene, and ResetSpawning renews them together. After each wait the
 * routine must hold to the token it took at its start, or it would go on working in the next map.
 */
using Engine.Space;

namespace Torvane;

// The server puts everything into the map before it lets players in.
public abstract partial class BaseGameNetworkManager
{
    private const float StepHeight = 3;
    private const int AreasPerFrame = 6;

    /// <summary>
    /// Kept from one check to the next and emptied only by ResetSpawning, so a component that has
    /// entered false must set its entry to true later.
    /// </summary>
    private readonly Dictionary<string, bool> readyToInstantiateObjectsStates = [];
    private bool isReadyToInstantiateObjects;
    private bool isReadyToInstantiatePlayers;
    private double serverSceneLoadedTime;
    private CancellationTokenSource spawning = new();

    /// <summary>The map is complete: waiting players may enter.</summary>
    public bool IsReadyToInstantiatePlayers => isReadyToInstantiatePlayers;

    /// <summary>Without storage the person who keeps it is absent, too.</summary>
    public virtual bool AllowStorage => true;

    /// <summary>Ends when another scene begins to load.</summary>
    public CancellationToken SceneToken => spawning.Token;

    /// <summary>Once true it stays so until the next scene.</summary>
    public bool IsReadyToInstantiateObjects()
    {
        if (isReadyToInstantiateObjects)
            return true;
        // With the scene loaded at 100.0 and a delay of 0.5, a check at 100.3 enters false and one
        // at 100.5 enters true.
        readyToInstantiateObjectsStates[INSTANTIATES_OBJECTS_DELAY_STATE_KEY] = Time.UnscaledNow - serverSceneLoadedTime >= INSTANTIATES_OBJECTS_DELAY;
        this.InvokeInstanceDevExtMethods("UpdateReadyToInstantiateObjectsStates", readyToInstantiateObjectsStates);
        foreach (var component in ManagerComponents)
            component.UpdateReadyToInstantiateObjectsStates(this, readyToInstantiateObjectsStates);
        return isReadyToInstantiateObjects = !readyToInstantiateObjectsStates.ContainsValue(false);
    }

    protected virtual async Task SpawnEntities()
    {
        // Taken once, because ResetSpawning replaces the source: reading SceneToken again later
        // could give the next scene's token, which isn't cancelled.
        var token = SceneToken;
        await Wait.Until(IsReadyToInstantiateObjects, token);
        await Wait.Until(IsSceneShown, token);
        await PreSpawnEntities();
        // PreSpawnEntities isn't given the token, so a change of scene during it is noticed only
        // here.
        token.ThrowIfCancellationRequested();
        RegisterEntities();
        await Wait.Frames(1, token);
        var mapId = CurrentMapInfo?.Id ?? "";
        Log.Info("Spawning warp portals");
        foreach (var portal in GameInstance.MapWarpPortals.GetValueOrDefault(mapId) ?? [])
            Try("a warp portal", () => SpawnWarpPortal(portal));
        Log.Info("Spawning NPCs");
        foreach (var npc in GameInstance.MapNpcs.GetValueOrDefault(mapId) ?? [])
            Try("an NPC", () => SpawnNpc(npc));
        Log.Info("Spawning monsters");
        var areas = Scenes.FindAll<GameArea>();
        var filled = 0;
        // An area for which PrepareRoutes returns true waits a frame and isn't counted. Of the
        // others, if there is a window, the 6th, 12th and so on wait; without a window they don't.
        foreach (var area in areas.OfType<MonsterSpawnArea>())
        {
            // So much ground or so many beasts at once would hold up the picture.
            if (Navigation.PrepareRoutes(area.Bounds) || MainLoop.HasWindow && ++filled % AreasPerFrame == 0)
                await Wait.Frames(1, token);
            Try("the monsters of an area", area.SpawnAll);
        }
        Log.Info("Spawning harvestables");
        foreach (var area in areas.OfType<HarvestableSpawnArea>())
            Try("the harvestables of an area", area.SpawnAll);
        Log.Info("Spawning item drop entities");
        foreach (var area in areas.OfType<ItemDropSpawnArea>())
            Try("the items of an area", area.SpawnAll);
        // Only for a server that has a window but no player of its own; a host is a client too and
        // gets none.
        if (!IsClient && MainLoop.HasWindow && GameInstance.Singleton.serverCharacterPrefab is { } serverCharacter)
        {
            Log.Info("Spawning server character");
            serverCharacter.Copy(null, CurrentMapInfo?.StartPosition ?? default, Quaternion.Identity);
        }
        await PostSpawnEntities();
        token.ThrowIfCancellationRequested();
        // Comes last, after the token is checked, so a routine of an earlier scene can't open the
        // new map before it is filled.
        isReadyToInstantiatePlayers = true;
    }

    protected virtual async Task PreSpawnEntities() => await Wait.Frame;

    protected virtual async Task PostSpawnEntities() => await Wait.Frame;

    // Also ends a routine that still fills the map before.
    private void ResetSpawning()
    {
        // The old source must be cancelled before it is replaced, as afterwards the running
        // routine's token couldn't be reached from here.
        spawning.Cancel();
        spawning = new CancellationTokenSource();
        readyToInstantiateObjectsStates.Clear();
        isReadyToInstantiateObjects = false;
        isReadyToInstantiatePlayers = false;
    }

    // One thing that can't be spawned must not keep everybody out.
    private static void Try(string what, Action spawn)
    {
        // An error ends only this one portal, NPC or area, and the caller's loop goes on. The
        // frame waits stand outside, so their cancellation still ends the whole routine.
        try
        {
            spawn();
        }
        catch (Exception error)
        {
            Log.Error(error, $"{what} of map {CurrentMapInfo?.Id} can't be spawned");
        }
    }

    private void SpawnWarpPortal(WarpPortal portal)
    {
        // A portal without a prefab of its own gets the game's general one; if that is missing as
        // well, it is left out.
        var template = portal.entityPrefab.Exists() ? portal.entityPrefab : GameInstance.Singleton.warpPortalEntityPrefab;
        if (!template.Exists() || Take(template, portal.position, portal.rotation) is not { } entity)
            return;
        // Filled in before NetworkSpawn, so that the entity is complete when it goes to the
        // network.
        entity.warpPortalType = portal.warpPortalType;
        entity.warpToMapInfo = portal.warpToMapInfo;
        entity.warpToPosition = portal.warpToPosition;
        entity.warpOverrideRotation = portal.warpOverrideRotation;
        entity.warpToRotation = portal.warpToRotation;
        entity.warpPointsByCondition = portal.warpPointsByCondition ?? [];
        Assets.NetworkSpawn(entity.Identity);
    }

    private void SpawnNpc(Npc npc)
    {
        // A missing prefab doesn't match the name and goes on to the check below, which leaves the
        // NPC out.
        if (!AllowStorage && npc.entityPrefab?.GameObject.Name == "npc_9")
            return;
        // Nobody floats because a hill has changed.
        var place = PhysicUtils.FindGroundedPosition(npc.position, 8, StepHeight, GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask());
        if (!npc.entityPrefab.Exists() || Take(npc.entityPrefab, place, npc.rotation) is not { } entity)
            return;
        // What isn't stated here is as the template says.
        entity.Title = npc.title ?? "";
        // Null keeps the dialog or graph that the instance came with, whereas a null title has
        // been set to an empty string.
        entity.startDialog = npc.startDialog ?? entity.startDialog;
        entity.graph = npc.graph ?? entity.graph;
        Assets.NetworkSpawn(entity.Identity);
    }

    /// <summary>
    /// The rotation is given as Euler angles. The result is null if there is no instance or it has
    /// no T, and callers then spawn nothing.
    /// </summary>
    private T? Take<T>(T template, Vector3 position, Vector3 rotation) where T : BaseGameEntity =>
        Assets.GetObjectInstance(template.Identity.HashAssetId, position, Angles.FromEuler(rotation.X, rotation.Y, rotation.Z))?.Get<T>();
}
