/*
 * Asks to change how the party shares; both flags are sent, so fill in the one that stays the same
 * too.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestChangePartySettingMessage : INetRecord
{
    public bool shareExp;
    public bool shareItem;
}

public partial class ResponseChangePartySettingMessage : ResponseMessage;
