/*
 * Plays many clients against a LanRpgNetworkManager that runs in the same process. The constructor
 * connects the sockets, spawns a character for each player and gathers the characters. After that
 * Live has to be called again and again: it restores health, lets every second character send its
 * next position and polls all sockets. Positions are read straight from the characters, but the
 * moves go out as packets, so the server has to receive and handle them.
 */
using System.Numerics;
using Engine;
using Engine.Net;
using LiteNetLib;
using Torvane;

/// <summary>
/// Players with a connection each. They tell their server how they move, as the game's client does, and throw away what
/// they hear: only the server is measured. Every second one stands still.
/// </summary>
internal sealed class PlayerCrowd : IDisposable
{
    private const float Speed = 4;

    private readonly NetManager[] sockets;
    private readonly BasePlayerCharacterEntity[] characters;
    private readonly Vector3[] goals;
    private readonly Func<Vector3> draw;
    private readonly NetWriter message = new();
    private long received;
    private double livedSince = Time.Now;

    public PlayerCrowd(LanRpgNetworkManager manager, int count, Func<Vector3> draw)
    {
        this.draw = draw;
        sockets = new NetManager[count];
        goals = new Vector3[count];
        for (var i = 0; i < count; i++)
        {
            var listener = new EventBasedNetListener();
            listener.NetworkReceiveEvent += (_, data, _, _) => received += data.AvailableBytes;
            // Ten minutes, because a socket that has joined isn't polled again while the later
            // ones connect.
            sockets[i] = new NetManager(listener) { ChannelsCount = 16, AutoRecycle = true, DisconnectTimeout = 600_000 };
            sockets[i].StartInManualMode(0);
            Knock.At(sockets[i], manager.Server.Port);
            goals[i] = draw();
            // One after the other, so that their numbers are the server's.
            while (manager.Players.Count <= i)
            {
                sockets[i].PollEvents();
                sockets[i].ManualUpdate(5);
                MainLoop.Step(0.001);
            }
        }
        foreach (var player in manager.Players)
        {
            var name = $"Player{player.ConnectionId}";
            var character = new PlayerCharacterData { Id = name }
                .SetNewPlayerCharacterData(name, GameInstance.PlayerCharacters.Keys.First(), GameInstance.PlayerCharacterEntities.Keys.First(), 0);
            character.CurrentMapName = BaseGameNetworkManager.CurrentMapInfo!.Id;
            character.CurrentPosition = draw();
            manager.SetReady(player);
            manager.SpawnPlayerCharacter(player.ConnectionId, character, []);
        }
        characters = Scenes.FindAll<BasePlayerCharacterEntity>();
        foreach (var character in characters)
            character.CallServerReady();
    }

    /// <summary>
    /// Average for one player: 1,200,000 bytes in 10 seconds over 60 sockets are 2,000. The clock
    /// starts before the constructor's body runs, so what joining and spawning sends is included.
    /// </summary>
    public double BytesASecond => received / (Time.Now - livedSince) / sockets.Length;

    public void Live()
    {
        for (var i = 0; i < characters.Length; i++)
        {
            // Full health on every call, so that damage doesn't add up from one call to the next.
            characters[i].CurrentHp = characters[i].MaxHp;
            if (i % 2 == 0)
                Run(i);
        }
        Listen();
    }

    public void Dispose()
    {
        foreach (var socket in sockets)
            socket.Stop();
    }

    private void Run(int i)
    {
        var character = characters[i];
        var position = character.EntityTransform.Position;
        var way = goals[i] - position;
        // Within 2 units of the goal a new one is drawn and nothing is sent this time. It also
        // keeps Normalize away from a vector of length zero, which would give NaN.
        if (way.Length() < 2)
        {
            goals[i] = draw();
            return;
        }
        // One call moves by 4 * 0.05 = 0.2 units, so 20 calls a second make the full Speed.
        position += Vector3.Normalize(way) * (Speed * 0.05f);
        message.Reset();
        message.WritePackedUShort(GameNetworkingConsts.EntityState);
        message.WritePackedUInt(character.ObjectId);
        message.WritePackedLong(Time.ServerMilliseconds);
        message.WritePackedUShort((ushort)CharacterInputState.IsMoving);
        message.WriteByte((byte)(MovementState.Forward | MovementState.IsGrounded));
        message.WriteByte(0);
        message.WriteVector3(position);
        // X comes before Z, so the angle is 0 degrees along +Z and 90 along +X.
        message.WritePackedInt(EntityMovementFunctions.GetCompressedAngle(MathF.Atan2(way.X, way.Z) * (180 / MathF.PI)));
        // The characters may have been found in another order than the sockets, so the sender is
        // looked up by ConnectionId and not by i. This needs ids that count from 0 in the order of
        // joining.
        sockets[character.ConnectionId].FirstPeer.Send(message.Written, 3, DeliveryMethod.Sequenced);
    }

    private void Listen()
    {
        foreach (var socket in sockets)
        {
            socket.PollEvents();
            socket.ManualUpdate(5);
        }
        Thread.Sleep(2);
    }
}
