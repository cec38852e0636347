using Engine.Net;

namespace Torvane;

public partial interface IGameEntity
{
    BaseGameEntity Entity { get; }

    NetworkIdentity Identity { get; }

    /// <summary>Registers what the entity refers to.</summary>
    void PrepareRelatesData();

    EntityInfo GetInfo();

    bool IsHide();
}
