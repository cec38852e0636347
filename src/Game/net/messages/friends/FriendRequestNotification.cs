/*
 * Carries a count of friend requests through the WriteData and ReadData hooks, which must both
 * handle the same single int.
 */
using Engine.Net;

namespace Torvane;

public partial class ResponseFriendRequestNotificationMessage : ResponseMessageWithData
{
    public int notificationCount;

    protected override void WriteData(NetWriter writer) => writer.WriteInt(notificationCount);

    protected override void ReadData(NetReader reader) => notificationCount = reader.ReadInt();
}
