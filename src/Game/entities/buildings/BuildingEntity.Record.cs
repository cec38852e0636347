using System.Globalization;
using Engine.Net;

namespace Torvane;

// The record of a building that stands.
public partial class BuildingEntity
{
    protected readonly SyncField<string> id = new("");
    protected readonly SyncField<string> parentId = new("");
    protected readonly SyncField<float> remainsLifeTime = new();
    protected readonly SyncField<bool> isLocked = new();
    protected readonly SyncField<string> creatorId = new("");
    protected readonly SyncField<string> creatorName = new("");

    // Storages ask for it in every frame.
    private (uint ObjectId, string Text) _sceneId = (0, "0");

    private string SceneId
    {
        get
        {
            if (_sceneId.ObjectId != ObjectId)
                _sceneId = (ObjectId, ObjectId.ToString(CultureInfo.InvariantCulture));
            return _sceneId.Text;
        }
    }

    /// <summary>One of the map is known by its place among the map's objects.</summary>
    public string Id { get => IsSceneObject ? SceneId : id.Value; set => id.Value = value; }

    public string ParentId { get => parentId.Value; set => parentId.Value = value; }

    public float RemainsLifeTime { get => remainsLifeTime.Value; set => remainsLifeTime.Value = value; }

    public bool IsLocked { get => isLocked.Value; set => isLocked.Value = value; }

    /// <summary>Stays on the server.</summary>
    public string LockPassword { get; set; } = "";

    public Vec3 Position { get => Transform.Position; set => Transform.Position = value; }

    public Vec3 Rotation { get => Angles.ToEuler(Transform.Rotation); set => Transform.Rotation = Angles.FromEuler(value); }

    public string CreatorId { get => creatorId.Value; set => creatorId.Value = value; }

    public string CreatorName { get => creatorName.Value; set => creatorName.Value = value; }

    /// <summary>What kinds of buildings keep besides.</summary>
    public virtual string ExtraData { get => ""; set { } }

    bool IBuildingSaveData.IsSceneObject { get => IsSceneObject; set { } }

    public bool IsCreator(IPlayerCharacterData? playerCharacter) => playerCharacter is not null && IsCreator(playerCharacter.Id);

    public bool IsCreator(string characterId) => CreatorId == characterId;

    /// <summary>Nothing was saved of it yet.</summary>
    public virtual void InitSceneObject() => CurrentHp = MaxHp;
}
