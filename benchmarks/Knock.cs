using LiteNetLib;
using LiteNetLib.Utils;
using Torvane;

/// <summary>Connects as the game's client of this version does.</summary>
internal static class Knock
{
    public static void At(NetManager socket, int port)
    {
        var greeting = new NetDataWriter();
        greeting.Put("");
        greeting.Put(GameEdition.Own.Number);
        greeting.Put(GameEdition.Own.Version);
        socket.Connect("127.0.0.1", port, greeting);
    }
}
