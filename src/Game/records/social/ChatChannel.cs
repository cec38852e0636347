/*
 * Lists the chat channels by the byte that ChatMessage sends, so client and server must agree on
 * the numbers.
 */
namespace Torvane;

public enum ChatChannel : byte
{
    Local = 0,
    Global = 1,
    Whisper = 2,
    Party = 3,
    Guild = 4,
    System = 5,
}
