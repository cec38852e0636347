/*
 * Asks to raise the skill that dataId names; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestIncreaseSkillLevelMessage : INetRecord
{
    public int dataId;
}

public partial class ResponseIncreaseSkillLevelMessage : ResponseMessage;
