using Engine.Net;

namespace Torvane;

/// <summary>Tells every device whose area it is. Only the server knows the rest of it.</summary>
public sealed class AreaUser : NetworkBehaviour
{
    private readonly SyncField<uint> user = new() { Delivery = Delivery.ReliableOrdered };

    public void Set(uint objectId) => user.Value = objectId;

    /// <summary>Another player's, such as a rival's in a duel. What beasts leave behind has a look of its own.</summary>
    public bool IsAgainst(BasePlayerCharacterEntity player) =>
        user.Value != player.ObjectId
        && player.CurrentGameManager.Assets.TryGetSpawnedObject(user.Value, out BasePlayerCharacterEntity? other)
        && player.IsEnemy(other.GetInfo());
}
