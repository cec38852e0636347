using Engine.Net;

namespace Torvane;

/// <summary>The base of everything in the world that the server tells clients about.</summary>
public abstract partial class BaseGameEntity : NetworkBehaviour, IGameEntity, ITargetableEntity, IEntityMovement
{
    /// <summary>The same for all made from one template.</summary>
    public virtual int EntityId { get => HashAssetId; set { } }

    public virtual string Title { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public BaseGameEntity Entity => this;

    public virtual EntityInfo GetInfo() => EntityInfo.Empty;

    public virtual bool IsHide() => false;

    public virtual void PrepareRelatesData()
    {
        var collections = new List<IPoolDescriptorCollection>();
        GameObject.GetAllInChildren(collections, true);
        GameInstance.AddPoolingObjects(collections);
    }
}
