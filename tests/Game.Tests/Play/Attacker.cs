using System.Diagnostics;
using System.Net.Sockets;
using Engine.Net;

namespace Play;

/// <summary>A process of its own that connects to a host only to bother it.</summary>
public sealed class Attacker
{
    private readonly Random random = new(7);
    private readonly NetWriter writer = new();
    private readonly NetworkClient client = new() { Edition = GameEdition.Own };
    private readonly int port;
    private readonly int classId;
    private readonly int entityId;
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private readonly double seconds;
    private long sent;

    private Attacker(string[] arguments)
    {
        Log.ToConsole = false;
        (port, classId, entityId) = (int.Parse(arguments[1]), int.Parse(arguments[2]), int.Parse(arguments[3]));
        seconds = double.Parse(arguments[4]);
    }

    /// <summary>Each is one way to be a nuisance.</summary>
    public static readonly string[] Attacks =
        ["ready again", "many buffs", "refused", "impossible", "rubbish", "rubbish by a player", "false counts", "datagrams", "silence"];

    private bool IsOver => clock.Elapsed.TotalSeconds >= seconds;

    public static int Run(params string[] arguments)
    {
        var attacker = new Attacker(arguments);
        attacker.Attack(arguments[0]);
        Console.WriteLine(attacker.sent);
        return 0;
    }

    private void Attack(string kind)
    {
        switch (kind)
        {
            case "ready again":
                Enter();
                Repeat(20, () => SendReady(MakeCharacter("bob")));
                break;
            case "many buffs":
                Enter();
                var character = MakeCharacter("bob");
                for (var i = 0; i < 60_000; i++)
                    character.Buffs.Add(new CharacterBuff { id = "", level = 1, buffRemainsDuration = 100 });
                SendReady(character);
                Repeat(0, () => { });
                break;
            case "refused":
                Enter();
                Repeat(5000, () => SendRequest(1));
                break;
            case "impossible":
                SendTheImpossible();
                break;
            case "rubbish":
                Connect();
                Repeat(2000, SendRubbish);
                break;
            case "rubbish by a player":
                Enter();
                SendReady(MakeCharacter("bob"));
                Repeat(2000, SendRubbish);
                break;
            case "false counts":
                Enter();
                Repeat(1, () => SendRequest(1, large => large.WriteRaw(Noise(2_400_000))), pause: 500);
                break;
            case "datagrams":
                SendDatagrams();
                break;
            case "silence":
                var idlers = Enumerable.Range(0, 4).Select(_ => new NetworkClient { Edition = GameEdition.Own }).ToList();
                idlers.ForEach(idler => idler.Start("127.0.0.1", port));
                Repeat(0, () => { }, () => idlers.ForEach(idler => idler.Poll()));
                break;
        }
        client.Stop();
    }

    private void Connect()
    {
        client.Start("127.0.0.1", port);
        while (!client.IsConnected && !IsOver)
            Turn();
    }

    private void Enter()
    {
        Connect();
        SendRequest(0, more => more.WritePackedInt(GameEdition.Own.Number));
        for (var i = 0; i < 20; i++)
            Turn();
    }

    private void Repeat(int times, Action send, Action? turn = null, int pause = 1)
    {
        while (!IsOver)
        {
            for (var i = 0; i < times; i++)
                send();
            turn?.Invoke();
            Turn(pause);
        }
    }

    private void Turn(int pause = 1)
    {
        client.Poll();
        client.Flush();
        Thread.Sleep(pause);
    }

    private void SendRequest(uint type, Action<NetWriter>? more = null)
    {
        writer.Reset();
        writer.WritePackedUInt(0);
        writer.WritePackedUInt(type);
        writer.WritePackedUInt((uint)++sent);
        more?.Invoke(writer);
        client.SendPacket(writer, writer.Length > 1000 ? Delivery.ReliableOrdered : Delivery.Unreliable);
    }

    private void SendReady(PlayerCharacterData character) =>
        SendRequest(1, more =>
        {
            more.WriteString(""); // of no device
            character.SerializeCharacterData(more);
            more.WriteInt(0);
            more.WriteInt(0);
        });

    private PlayerCharacterData MakeCharacter(string id) =>
        new() { Id = id, CharacterName = id, DataId = classId, EntityId = entityId, Level = 1, CurrentHp = 10 };

    private void SendTheImpossible()
    {
        Action<PlayerCharacterData>[] faults =
        [
            character => character.Level = int.MaxValue,
            character => character.Level = -5,
            character => character.CurrentHp = int.MinValue,
            character => character.CurrentPosition = new Vector3(1e20f, 0, 0),
            character => character.EntityId = 5,
            character => character.DataId = 5,
            character => character.CharacterName = new string('a', 60_000),
            character => character.Id = "../../bob",
            character => character.Id = "",
            character => character.Gold = int.MinValue,
            character => character.EquipWeaponSet = 255,
            character => character.NonEquipItems = [.. Enumerable.Range(0, 20_000).Select(_ => new CharacterItem { id = "", dataId = 1, amount = -1 })],
            character => character.Summons = [.. Enumerable.Range(0, 5000).Select(_ => new CharacterSummon { dataId = 1, level = 1 })],
        ];
        for (var i = 0; !IsOver; i++)
        {
            var character = MakeCharacter("bob");
            faults[i % faults.Length](character);
            Enter();
            SendReady(character);
            for (var turn = 0; turn < 50; turn++)
                Turn();
            client.Stop();
        }
    }

    // Half of it is sound up to a point.
    private void SendRubbish()
    {
        writer.Reset();
        writer.WritePackedUInt((uint)random.Next(random.Next(2) == 0 ? 12 : 200));
        writer.WritePackedUInt((uint)random.Next(300));
        writer.WritePackedUInt((uint)random.Next(8));
        writer.WriteRaw(Noise(random.Next(40)));
        client.SendPacket(writer, Delivery.Unreliable);
        sent++;
    }

    private void SendDatagrams()
    {
        using var socket = new UdpClient();
        while (!IsOver)
        {
            for (var i = 0; i < 200; i++, sent++)
            {
                var noise = Noise(random.Next(1, 500));
                noise[0] = (byte)random.Next(32);
                socket.Send(noise, "127.0.0.1", random.Next(2) == 0 ? port : 7771);
            }
            Thread.Sleep(1);
        }
    }

    private byte[] Noise(int length)
    {
        var noise = new byte[length];
        random.NextBytes(noise);
        return noise;
    }
}
