/*
 * Stores the buildings of one map in a file named by host id and map. SavePersistentData writes
 * the list in the background, and LoadPersistentData replaces it with what the file holds. If
 * there is none and the map has a former one, LoadFormer takes the buildings from the file of that
 * and moves them to their new place. Forms describes the layout for both directions.
 */
using Engine.Storage;

namespace Torvane;

/// <summary>What players built on one map of one host.</summary>
public partial class WorldSaveData
{
    internal static readonly SaveForms Forms = new SaveForms()
        .AddEngineValues()
        .Add<BuildingSaveData>("BuildingSaveData", WriteBuilding, ReadBuilding)
        .Add<WorldSaveData>(
            "WorldSaveData",
            (data, to) => to.AddList("buildings", data.buildings),
            (data, from) =>
            {
                data.buildings = from.GetList<BuildingSaveData>("buildings");
                return data;
            });

    public List<BuildingSaveData> buildings = [];

    public void SavePersistentData(string id, string map) => SaveFile.Write(GetPath(id, map), this, Forms).Forget();

    /// <summary>A file that can't be read throws a <see cref="SaveException"/> and is kept.</summary>
    public void LoadPersistentData(string id, string map)
    {
        // Nothing of an earlier load may stay when neither the map nor its former one has a file.
        buildings.Clear();
        if (SaveFile.TryRead<WorldSaveData>(GetPath(id, map), Forms, out var saved))
            buildings = saved.buildings;
        else if (GameInstance.MapInfos.GetValueOrDefault(map)?.former is { } former)
            LoadFormer(id, former);
    }

    /// <summary>
    /// For host "a" and a map "new" that was "old", this reads "a_world_old.sav" once
    /// "a_world_new.sav" wasn't found. Only the list in memory is moved; the next save writes it
    /// under the new name, which is then found first, so the buildings aren't moved twice.
    /// </summary>
    private void LoadFormer(string id, FormerMap former)
    {
        if (!SaveFile.TryRead<WorldSaveData>(GetPath(id, former.id), Forms, out var saved))
            return;
        buildings = saved.buildings;
        foreach (var building in buildings)
            (building.Position, building.Rotation) = (former.Move(building.Position), former.Turn(building.Rotation));
    }

    /// <summary>
    /// The "_world_" in the name keeps the character loader from taking this for a character.
    /// </summary>
    private static string GetPath(string id, string map) => AppFolders.DataFile($"{id}_world_{map}.sav");

    /// <summary>
    /// Each name here must be the one that ReadBuilding asks for, with a matching type. The
    /// rotation is held as Euler angles but stored as a quaternion, so it is converted here and
    /// back again there.
    /// </summary>
    private static void WriteBuilding(BuildingSaveData building, SaveWriter to) => to
        .Add("id", building.Id)
        .Add("parentId", building.ParentId)
        .Add("entityId", building.EntityId)
        .Add("currentHp", building.CurrentHp)
        .Add("remainsLifeTime", building.RemainsLifeTime)
        .Add<Vector3>("position", building.Position)
        .Add("rotation", Angles.FromEuler(building.Rotation))
        .Add("isLocked", building.IsLocked)
        .Add("lockPassword", building.LockPassword)
        .Add("creatorId", building.CreatorId)
        .Add("creatorName", building.CreatorName)
        .Add("extraData", building.ExtraData)
        .Add("isSceneObject", building.IsSceneObject);

    private static BuildingSaveData ReadBuilding(BuildingSaveData building, SaveReader from)
    {
        // A text that comes back as null becomes empty, so the building's texts are never null
        // after loading.
        building.Id = from.Get<string>("id") ?? "";
        building.ParentId = from.Get<string>("parentId") ?? "";
        building.EntityId = from.Get<int>("entityId");
        building.CurrentHp = from.Get<int>("currentHp");
        building.RemainsLifeTime = from.Get<float>("remainsLifeTime");
        building.Position = from.Get<Vector3>("position");
        building.Rotation = Angles.ToEuler(from.Get<Quaternion>("rotation"));
        building.IsLocked = from.Get<bool>("isLocked");
        building.LockPassword = from.Get<string>("lockPassword") ?? "";
        building.CreatorId = from.Get<string>("creatorId") ?? "";
        building.CreatorName = from.Get<string>("creatorName") ?? "";
        building.ExtraData = from.Get<string>("extraData") ?? "";
        // Has a fallback, so an entry without this value counts as not being a scene object.
        building.IsSceneObject = from.GetOr("isSceneObject", false);
        return building;
    }
}
