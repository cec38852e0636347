using Engine.Net;

namespace Online;

/// <summary>Sends whatever it likes, as messages and as questions of any number.</summary>
public sealed class Scribbler(NetworkClient client, ushort question)
{
    private const uint QuestionId = 1_000_000;

    private readonly Random random = new(3);

    /// <param name="isTiny">Tiny numbers, which are more often understood.</param>
    public void Send(ushort type, bool isTiny)
    {
        var body = new byte[random.Next(40)];
        for (var i = 0; i < body.Length; i++)
            body[i] = (byte)random.Next(isTiny ? 5 : 256);
        client.Send(type, writer => writer.WriteRaw(body));
        client.Send(question, writer =>
        {
            writer.WritePackedUInt(type);
            writer.WritePackedUInt(QuestionId);
            writer.WriteRaw(body);
        });
    }
}
