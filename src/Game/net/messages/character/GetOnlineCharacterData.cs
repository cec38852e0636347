/*
 * Asks for an online character by id; the reply carries that character's data and starts with a
 * fresh object, not null.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestGetOnlineCharacterDataMessage : INetRecord
{
    public string characterId;
}

public partial class ResponseGetOnlineCharacterDataMessage : ResponseMessageWithData
{
    public PlayerCharacterData character = new();
}
