/*
 * Asks the server for a respawn; ClientCharacterActions.ResponseRespawn takes the answer.
 */
using Torvane;

namespace Brevant;

/// <summary>Shown over a dead character.</summary>
public sealed class DeathPanel : Component
{
    public void Respawn() =>
        GameInstance.ClientCharacterHandlers?.RequestRespawn(new RequestRespawnMessage(), ClientCharacterActions.ResponseRespawn);
}
