using Engine.Net;

namespace Cheats;

/// <summary>A server with somebody who cheats, and somebody who only wants to play.</summary>
internal interface ICheatStage : IDisposable
{
    BaseGameNetworkManager Server { get; }

    /// <summary>The changed client. Once it's gone, <see cref="Return"/> brings a new one.</summary>
    NetworkClient Cheat { get; }

    BasePlayerCharacterEntity? Cheater { get; }

    BasePlayerCharacterEntity Victim { get; }

    /// <summary>Lets all clients hear and speak.</summary>
    void Live();

    void Return();

    /// <summary>The victim takes gold to the bank.</summary>
    Task<bool> VisitBank();
}
