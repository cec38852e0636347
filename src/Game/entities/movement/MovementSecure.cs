namespace Torvane;

public enum MovementSecure
{
    /// <summary>The owner moves its entity; the server checks how far it can have come.</summary>
    NotSecure = 0,

    /// <summary>The owner tells what it wants, and the server moves the entity.</summary>
    ServerAuthoritative = 1,
}
