namespace Engine.Storage;

/// <summary>What follows a member's name in a save file. The numbers stand in stored files.</summary>
internal enum SaveKind : byte
{
    End = 0,
    Null = 1,
    Text = 2,
    Int = 3,
    Long = 4,
    Byte = 5,
    Bool = 6,
    Float = 7,
    Record = 8,
    Ints = 9,
    IntMap = 10,
    Records = 11,
}
