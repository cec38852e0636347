namespace Engine.Net;

// A client asks its server for the time each second, and more often until it knows it, and trusts the answers that were quickest.
public partial class WorldNetworkManager
{
    private double nextAsking;
    private double bestTrip = double.MaxValue;

    private void AskForTime()
    {
        if (!IsClientConnected || Time.RealNow < nextAsking)
            return;
        nextAsking = Time.RealNow + (bestTrip == double.MaxValue ? 0.1 : 1);
        var writer = BeginMessage(WorldMessages.Clock);
        writer.WriteDouble(Time.RealNow);
        Client.SendPacket(writer, Delivery.Unreliable);
    }

    private void TellTime(MessageContext context)
    {
        var asked = context.Reader.ReadDouble();
        if (context.Reader.IsBroken)
            return;
        var writer = BeginMessage(WorldMessages.Clock);
        writer.WriteDouble(asked);
        writer.WriteLong(Time.ServerMilliseconds);
        context.Link!.Send(writer.Written, Delivery.Unreliable);
    }

    private void ReceiveTime(MessageContext context)
    {
        var trip = Time.RealNow - context.Reader.ReadDouble();
        var then = context.Reader.ReadLong();
        if (context.Reader.IsBroken || trip < 0 || IsServer)
            return;
        bestTrip += 0.002; // what was best once needn't be so for ever
        if (trip > bestTrip)
            return;
        bestTrip = trip;
        Time.ServerOffset += then + (long)(trip * 500) - Time.ServerMilliseconds;
    }
}
