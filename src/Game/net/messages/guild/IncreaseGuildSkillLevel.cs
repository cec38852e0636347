/*
 * Asks to raise the guild skill that dataId names; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestIncreaseGuildSkillLevelMessage : INetRecord
{
    public int dataId;
}

public partial class ResponseIncreaseGuildSkillLevelMessage : ResponseMessage;
