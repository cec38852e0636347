/*
 * Plays a client's part towards a map server over a bare NetworkClient. Enter connects and then
 * goes through EnterAs: not ready, enter with an identity, ready with the scene number that came
 * back. After that Ask and TryAsk put single requests, while Stand and ReportHits send what a
 * client tells unasked. Live has to be called over and over while an answer is awaited, since it
 * is what polls and flushes the connection.
 */
using Engine.Net;
using Torvane.MMO;

namespace Online;

/// <summary>A player without a world: enters a map, asks, and hears only the answers.</summary>
public sealed class LightPlayer
{
    private readonly NetworkClient client = new() { Edition = GameEdition.Own };
    /// <summary>
    /// Stand's buffer, used again for each report and therefore reset before the first field.
    /// </summary>
    private readonly NetWriter state = new();
    private readonly string token;

    public LightPlayer(string userId, string characterId, string token)
    {
        (UserId, CharacterId, this.token) = (userId, characterId, token);
        client.RegisterResponse<EnterGameMessage, EnterGameResponseMessage>(WorldRequests.EnterGame);
        client.RegisterResponse<SceneNumberMessage, EmptyMessage>(WorldRequests.ClientReady);
        client.RegisterResponse<SceneNumberMessage, EmptyMessage>(WorldRequests.ClientNotReady);
        // This message comes unasked, so the last one is kept for a test to look at when it likes.
        client.RegisterMessage<MMOWarpMessage>(GameNetworkingConsts.Warp, (_, way) => Way = way);
    }

    public string UserId { get; }

    public string CharacterId { get; }

    public NetworkClient Client => client;

    public bool IsConnected => client.IsConnected;

    /// <summary>To the map that its character went on to.</summary>
    public MMOWarpMessage? Way { get; private set; }

    /// <summary>False once the connection has failed.</summary>
    public bool IsRunning => client.IsRunning;

    /// <summary>Its character in the world of this process.</summary>
    public BasePlayerCharacterEntity? Character =>
        GameInstance.ServerUserHandlers!.TryGetPlayerCharacterById(CharacterId, out BasePlayerCharacterEntity? found) ? found : null;

    /// <summary>Whether it was let in.</summary>
    public async Task<bool> Enter(int port)
    {
        client.Start("127.0.0.1", port);
        // A failed connection ends the wait too, or a refused player would wait for ever.
        await Wait.Until(() => client.IsConnected || !client.IsRunning);
        return await EnterAs(this);
    }

    /// <summary>Over the connection that is there.</summary>
    public async Task<bool> EnterAs(LightPlayer player)
    {
        await client.SendRequestAsync<SceneNumberMessage, EmptyMessage>(WorldRequests.ClientNotReady, default);
        // The identity follows the message as extra data. It's that of the given player, who
        // needn't be the owner of this connection; that's how a test tries to bring a second
        // character over one line.
        var entered = await client.SendRequestAsync<EnterGameMessage, EnterGameResponseMessage>(
            WorldRequests.EnterGame, new() { packetVersion = GameEdition.Own.Number }, extra: player.Introduce);
        var scene = new SceneNumberMessage { number = entered.Response.sceneNumber };
        // Ready is said only after a successful entry, and the identity is sent along once more.
        return entered.IsSuccess
            && (await client.SendRequestAsync<SceneNumberMessage, EmptyMessage>(WorldRequests.ClientReady, scene, extra: player.Introduce)).IsSuccess;
    }

    public async Task<TResponse> Ask<TRequest, TResponse>(ushort type, TRequest request)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new()
    {
        // Registered on each call, so that a test can ask anything without preparing the client
        // for it.
        client.RegisterResponse<TRequest, TResponse>(type);
        // The response is handed back even if the request failed; whoever must know that uses
        // TryAsk.
        return (await client.SendRequestAsync<TRequest, TResponse>(type, request)).Response;
    }

    /// <summary>Says where its character is now, as the game's client does.</summary>
    public void Stand(Vector3 place, CharacterInputState also = CharacterInputState.None)
    {
        if (Character is not { } character)
            return;
        // The fields have no names on the wire, so their order and packing must match what the
        // server reads for an entity state.
        state.Reset();
        state.WritePackedUShort(GameNetworkingConsts.EntityState);
        state.WritePackedUInt(character.ObjectId);
        state.WritePackedLong(Time.ServerMilliseconds);
        state.WritePackedUShort((ushort)(also | CharacterInputState.IsMoving));
        // An attack carries one more field. The comparison is for equality, so IsAttacking has to
        // be passed alone and not joined with other flags.
        if (also == CharacterInputState.IsAttacking)
            state.WriteBool(false);
        state.WriteByte((byte)(MovementState.Forward | MovementState.IsGrounded | MovementState.IsTeleport));
        state.WriteByte(0);
        state.WriteVector3(place);
        state.WritePackedInt(0);
        client.SendPacket(state, Delivery.Sequenced, BaseGameEntity.STATE_DATA_CHANNEL);
    }

    /// <summary>Says whom its attacks have hit.</summary>
    public void ReportHits(HitRegisterMessage hits) =>
        client.Send(GameNetworkingConsts.HitRegistration, hits, Delivery.ReliableOrdered, BaseGameEntity.STATE_DATA_CHANNEL);

    /// <summary>Whether the server did as it was asked.</summary>
    public async Task<bool> TryAsk<TRequest, TResponse>(ushort type, TRequest request)
        where TRequest : INetRecord, new()
        where TResponse : ResponseMessage, new()
    {
        client.RegisterResponse<TRequest, TResponse>(type);
        // Two things must hold: the request succeeded, and its message is NONE. An answer that
        // arrives with an error key counts as a no.
        return await client.SendRequestAsync<TRequest, TResponse>(type, request) is { IsSuccess: true, Response.message: UITextKeys.NONE };
    }

    /// <summary>The same player with a new connection.</summary>
    public LightPlayer Return()
    {
        // The caller has to poll the new player himself, since only MapServerTest.Return puts one
        // on the list that Until keeps alive.
        Leave();
        return new LightPlayer(UserId, CharacterId, token);
    }

    public Scribbler MakeScribbler() => new(client, 0);

    public void Live()
    {
        client.Poll();
        client.Flush();
    }

    public void Leave() => client.Stop();

    private void Introduce(NetWriter writer)
    {
        writer.WriteString(UserId);
        writer.WriteString(token);
        writer.WriteString(CharacterId);
    }
}
