namespace Engine.Net;

/// <summary>Whatever is reliable arrives in the order in which it was sent, across all channels.</summary>
public enum Delivery : byte
{
    ReliableUnordered,

    /// <summary>May get lost; older messages of the same channel that come late are dropped.</summary>
    Sequenced,
    ReliableOrdered,
    Unreliable,
}
