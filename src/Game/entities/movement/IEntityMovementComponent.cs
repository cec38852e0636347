using Engine.Net;

namespace Torvane;

/// <summary>What moves an entity, and tells the other side how it moves.</summary>
public partial interface IEntityMovementComponent : IEntityMovement, IGameEntityComponent
{
    /// <summary>False if there is nothing to tell.</summary>
    bool WriteClientState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably);

    /// <summary>False if there is nothing to tell.</summary>
    bool WriteServerState(long writeTimestamp, NetWriter writer, out bool shouldSendReliably);

    void ReadClientStateAtServer(long peerTimestamp, NetReader reader);

    void ReadServerStateAtClient(long peerTimestamp, NetReader reader);
}
