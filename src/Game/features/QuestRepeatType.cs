/*
 * Tells Quest.IsDueAgain when a completed quest may be taken again; the default, None, means not
 * at all.
 */
namespace Torvane;

public enum QuestRepeatType : byte
{
    None = 0,
    AnyTime = 1,
    Daily = 2,
    Weekly = 3,
    LoopTime = 4,
}
