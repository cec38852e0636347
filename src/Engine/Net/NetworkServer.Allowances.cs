/*
 * Queues what a link with an Allowance sends and handles it at once only if nothing older waits;
 * what is left over keeps the link in delayed, which HandleDelayed works through at the start of
 * each Poll, before new data comes in.
 */
namespace Engine.Net;

// Clients that share no secret get a part of each frame.
public partial class NetworkServer
{
    private readonly List<Link> delayed = [];
    private uint frame;

    internal override void Receive(Link link, byte[] data, int start, int count)
    {
        if (link.Allowance is not { } allowance)
        {
            base.Receive(link, data, start, count);
            return;
        }
        // Read before Keep adds to the queue: a link with older data is in delayed already, so it
        // is neither handled out of turn nor listed twice.
        var isDelayed = allowance.HasWaiting;
        allowance.Keep(data.AsSpan(start, count));
        if (!isDelayed)
            Handle(link, allowance);
        if (!isDelayed && allowance.HasWaiting)
            delayed.Add(link);
        if (!allowance.IsExceeded)
            return;
        Complain(link, "more than any player could do", MessageBatch.Type);
        Disconnect(link.ConnectionId);
    }

    private void HandleDelayed()
    {
        frame++;
        for (var i = 0; i < delayed.Count; i++)
            Handle(delayed[i], delayed[i].Allowance!);
        delayed.RemoveAll(static link => !link.Allowance!.HasWaiting);
    }

    private void Handle(Link link, Allowance allowance)
    {
        allowance.BeginTurn(frame);
        while (allowance.HasWaiting && MayGoOn(link))
        {
            var packet = allowance.Next();
            allowance.Drop(Receive(link, packet));
        }
        allowance.EndTurn();
    }
}
