using System.Buffers;

namespace Engine.Net;

/// <summary>
/// What a client that shares no secret with the server may send, and have done in one frame. What is more than that waits here, in its
/// order, for a bad line delivers everything at once. No honest client comes near the other limits.
/// </summary>
internal sealed class Allowance
{
    /// <summary>In bytes, unless more is registered for it.</summary>
    public const int LargestMessage = ushort.MaxValue;

    /// <summary>In a list.</summary>
    public const int MostEntries = 1000;

    /// <summary>In bytes.</summary>
    public const int LongestText = 4096;

    /// <summary>A message takes 1 of its frame's work. A request runs later, when nobody measures it.</summary>
    public const int WorkOfRequest = 10;

    /// <summary>Whoever asks the store leaves it open until it answers, so he asks no quicker than that can.</summary>
    public const int MostOpenWork = 50;

    private const int WorkOfFrame = 30;

    // In bytes.
    private const int MostWaiting = 4 << 20;

    // In seconds of each frame.
    private const double LongestTurn = 0.004;

    private readonly Queue<(byte[] Data, int Length)> waiting = new();
    private int start;
    private int bytesWaiting;
    private int work = WorkOfFrame;
    private uint frame;
    private double time;
    private double began;
    private bool isOver;

    public bool HasWaiting => waiting.Count > 0;

    public bool IsExceeded => bytesWaiting > MostWaiting;

    public bool MayGoOn => work > 0 && !isOver && time + Time.RealNow - began < LongestTurn;

    /// <summary>What was taken beyond one frame's work is missing in the next.</summary>
    public void BeginTurn(uint number)
    {
        began = Time.RealNow;
        if (number == frame)
            return;
        work = (int)Math.Min(WorkOfFrame, work + (number - frame) * (long)WorkOfFrame);
        (frame, time) = (number, 0);
    }

    public void EndTurn() => time += Time.RealNow - began;

    public void Take(int amount) => work -= amount;

    public void Keep(ReadOnlySpan<byte> packet)
    {
        if (isOver)
            return;
        var data = ArrayPool<byte>.Shared.Rent(packet.Length);
        packet.CopyTo(data);
        waiting.Enqueue((data, packet.Length));
        bytesWaiting += packet.Length;
    }

    public ArraySegment<byte> Next()
    {
        var (data, length) = waiting.Peek();
        return new(data, start, length - start);
    }

    /// <summary>The rest of a packet that holds several messages becomes one of its own.</summary>
    public void Drop(int handled)
    {
        if (isOver)
            return;
        var (data, length) = waiting.Peek();
        start += handled;
        if (start < length)
        {
            data[--start] = (byte)MessageBatch.Type;
            return;
        }
        waiting.Dequeue();
        ArrayPool<byte>.Shared.Return(data);
        bytesWaiting -= length;
        start = 0;
    }

    /// <summary>Nothing more is taken.</summary>
    public void End()
    {
        isOver = true;
        bytesWaiting = 0;
        waiting.Clear();
    }
}
