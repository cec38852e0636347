/*
 * Plays a guest through bare network messages, with no scene of its own. Join connects, asks to
 * enter and then reports ready, sending the character along through Introduce; TryAsk sends any
 * further request. Both wait for answers, so Live has to be called again and again meanwhile to
 * move the traffic. Character looks the guest up in the host's own table, which needs the host in
 * the same process.
 */
using Engine.Net;

namespace Play;

/// <summary>A guest without a world, who says of himself what he likes.</summary>
public sealed class LightGuest
{
    private readonly PlayerCharacterData character;
    private readonly string signature;

    public LightGuest(PlayerCharacterData character, string signature)
    {
        (this.character, this.signature) = (character, signature);
        // Join awaits answers of these two kinds, so they are registered before it can be called.
        Client.RegisterResponse<EnterGameMessage, EnterGameResponseMessage>(WorldRequests.EnterGame);
        Client.RegisterResponse<SceneNumberMessage, EmptyMessage>(WorldRequests.ClientReady);
    }

    public NetworkClient Client { get; } = new() { Edition = GameEdition.Own };

    /// <summary>
    /// Null as long as the host has no character under this id.
    /// </summary>
    public BasePlayerCharacterEntity? Character =>
        GameInstance.ServerUserHandlers!.TryGetPlayerCharacterById(character.Id, out BasePlayerCharacterEntity? found) ? found : null;

    /// <summary>Whether the host did as he was asked.</summary>
    public async Task<bool> TryAsk<TRequest, TResponse>(ushort type, TRequest request)
        where TRequest : INetRecord, new()
        where TResponse : ResponseMessage, new()
    {
        Client.RegisterResponse<TRequest, TResponse>(type);
        // An answer can arrive in good order and still refuse, so the message must be NONE too.
        return await Client.SendRequestAsync<TRequest, TResponse>(type, request) is { IsSuccess: true, Response.message: UITextKeys.NONE };
    }

    public void Live()
    {
        Client.Poll();
        Client.Flush();
    }

    /// <summary>Whether the host took him.</summary>
    public async Task<bool> Join(int port)
    {
        Client.Start("127.0.0.1", port);
        // Also ends when the client stops running, otherwise a failed connection would be waited
        // for in vain.
        await Wait.Until(() => Client.IsConnected || !Client.IsRunning);
        var entered = await Client.SendRequestAsync<EnterGameMessage, EnterGameResponseMessage>(
            WorldRequests.EnterGame, new() { packetVersion = GameEdition.Own.Number });
        var scene = new SceneNumberMessage { number = entered.Response.sceneNumber };
        // If entering failed, the second request isn't sent.
        return entered.IsSuccess
            && (await Client.SendRequestAsync<SceneNumberMessage, EmptyMessage>(WorldRequests.ClientReady, scene, extra: Introduce)).IsSuccess;
    }

    /// <summary>
    /// The reader takes these without names, so their order is part of the format; the two lists
    /// are empty but still have to be written.
    /// </summary>
    private void Introduce(NetWriter writer)
    {
        writer.WriteString(signature);
        character.SerializeCharacterData(writer);
        writer.WriteList<CharacterBuff>([]);
        writer.WriteList<CharacterItem>([]);
    }
}
